#pragma once

#include "engine/core/Async.h"
#include "records/values/DateTime.h"

#include <functional>

/// Runs something later, on the main thread and in real time: once, again and again, or at midnight. Whoever
/// schedules it keeps a CancelSource to end it. An action that throws ends its schedule for good.
namespace Scheduler {

/// What the action returns is ignored: it may begin a task, which nobody waits for.
using Action = std::function<void()>;

/// At a moment on the player's clock. The task fails, without a run, when that has passed already.
Task<> ScheduleAsync(DateTime time, Action task, CancelToken token = {});
/// After this time; inside the call when it is zero.
Task<> ScheduleAsync(double hours, double minutes, double seconds, Action task, CancelToken token = {});
/// Every so often, for the first time after one interval.
Task<> ScheduleLoopAsync(int32_t intervalMs, Action task, CancelToken token);
Task<> ScheduleEveryDayAsync(Action task, CancelToken token);
Task<> ScheduleNextDayAsync(Action task, CancelToken token = {});

}
