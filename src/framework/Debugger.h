#pragma once

#include "engine/core/Log.h"

#include <fmt/format.h>

/// The game's entry to the log. A message begins with the method that logs it, then " :: ", then the detail.
namespace Debugger {

template <class T>
void Log(const T& object) {
    ::Log::Info(fmt::to_string(object));
}

template <class T>
void LogError(const T& object) {
    ::Log::Error(fmt::to_string(object));
}

}
