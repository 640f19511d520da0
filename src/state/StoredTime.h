#pragma once

#include "records/values/DateTime.h"

#include <string_view>

namespace StoredTime {

/// A time of the stored state. What can't be read counts as empty, so that nobody is shut out by it: both give the
/// DateTime of nothing, and whoever counts days from there stores today's at once.
DateTime Read(std::string_view text);

}
