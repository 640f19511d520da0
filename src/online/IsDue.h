#pragma once

#include "records/values/TimeUtils.h"

/// Whether something that the server was last asked for at this time may be asked for again. A time in the future was
/// taken from another clock, or before this one was set back; waiting for it could take for ever.
inline bool IsDue(DateTime last, double intervalSeconds) {
    const double passed = TimeUtils::Now() - last;
    return passed > intervalSeconds || passed < 0.0;
}
