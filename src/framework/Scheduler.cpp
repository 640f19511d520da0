#include "framework/Scheduler.h"

#include "framework/values/TimeUtils.h"

#include <stdexcept>

namespace Scheduler {

// A timer may end a moment before the clock shows midnight. Without a pause the same midnight would come again.
static constexpr double PauseAfterMidnight = 10.0;

static Task<> RunAfter(double seconds, Action task, CancelToken token) {
    if (seconds < 0.0) throw std::invalid_argument("Scheduler :: the time has passed already");
    token.ThrowIfCancelled();
    if (seconds > 0.0) co_await Delay(seconds, token);
    // Between the end of the wait and this moment a frame may have passed.
    token.ThrowIfCancelled();
    if (task) task();
}

Task<> ScheduleAsync(DateTime time, Action task, CancelToken token) {
    return RunAfter(TimeUtils::GetTotalSecondsUntil(time), std::move(task), std::move(token));
}

Task<> ScheduleAsync(double hours, double minutes, double seconds, Action task, CancelToken token) {
    return RunAfter(hours * 3600.0 + minutes * 60.0 + seconds, std::move(task), std::move(token));
}

Task<> ScheduleLoopAsync(int32_t intervalMs, Action task, CancelToken token) {
    if (intervalMs <= 0) throw std::invalid_argument("ScheduleLoopAsync :: the interval must be longer than nothing");
    while (true) co_await RunAfter(intervalMs / 1000.0, task, token);
}

Task<> ScheduleNextDayAsync(Action task, CancelToken token) {
    return RunAfter(TimeUtils::GetTotalSecondsUntilNextDate(), std::move(task), std::move(token));
}

Task<> ScheduleEveryDayAsync(Action task, CancelToken token) {
    while (true) {
        co_await ScheduleNextDayAsync(task, token);
        co_await Delay(PauseAfterMidnight);
    }
}

}
