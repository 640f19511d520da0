#pragma once

#include "records/values/TimeUtils.h"

/// A last time in the future was taken from another clock, or before this one was set back.
inline bool IsDue(DateTime last, double intervalSeconds) {
    const double passed = TimeUtils::Now() - last;
    return passed > intervalSeconds || passed < 0.0;
}
