#pragma once

#include "records/values/DateTime.h"

#include <string>
#include <string_view>

/// The times that a player's state holds. They were written by this program on a clock that may have been wrong, and
/// may have been anywhere since.
namespace StoredTime {

/// An empty text means never, and so does one that is no time; `owner` names the feature in the log.
DateTime Read(const std::string& text, std::string_view owner);
std::string Write(DateTime time);

/// It lies so far ahead that the clock must have been wrong then.
bool IsAhead(DateTime time);

}
