#include "framework/Scheduler.h"

#include "records/values/TimeUtils.h"

#include <algorithm>
#include <stdexcept>

namespace Scheduler {

// A timer may end a moment before the clock shows midnight. Without a pause the same midnight would come again.
static constexpr double PauseAfterMidnight = 10.0;

// Timers stand still while the machine sleeps, the clock doesn't: it is read again every minute.
static constexpr double LongestWait = 60.0;

static Task<> RunAfter(double seconds, Action task, CancelToken token) {
    if (seconds < 0.0) throw std::invalid_argument("Scheduler :: the time has passed already");
    token.ThrowIfCancelled();
    if (seconds > 0.0) co_await Delay(seconds, token);
    // Between the end of the wait and this moment a frame may have passed.
    token.ThrowIfCancelled();
    if (task) task();
}

Task<> ScheduleAsync(DateTime time, Action task, CancelToken token) {
    double left = TimeUtils::GetTotalSecondsUntil(time);
    for (; left > LongestWait; left = std::max(TimeUtils::GetTotalSecondsUntil(time), 0.0)) co_await Delay(LongestWait, token);
    co_await RunAfter(left, std::move(task), token);
}

Task<> ScheduleAsync(double hours, double minutes, double seconds, Action task, CancelToken token) {
    return RunAfter(hours * 3600.0 + minutes * 60.0 + seconds, std::move(task), std::move(token));
}

Task<> ScheduleLoopAsync(int32_t intervalMs, Action task, CancelToken token) {
    if (intervalMs <= 0) throw std::invalid_argument("ScheduleLoopAsync :: the interval must be longer than nothing");
    while (true) co_await RunAfter(intervalMs / 1000.0, task, token);
}

Task<> ScheduleNextDayAsync(Action task, CancelToken token) {
    const DateTime today = TimeUtils::Now();
    while (TimeUtils::IsSameDay(today, TimeUtils::Now())) co_await Delay(std::min(TimeUtils::GetTotalSecondsUntilNextDate(), LongestWait), token);
    co_await RunAfter(0.0, std::move(task), token);
}

Task<> ScheduleEveryDayAsync(Action task, CancelToken token) {
    while (true) {
        co_await ScheduleNextDayAsync(task, token);
        co_await Delay(PauseAfterMidnight);
    }
}

}
