/*
 * Counts down in a routine of its owner: Start keeps the action and raises the started event, and
 * the routine runs the action and then Finish, which clears both and raises the finished event.
 */
#include "stages/stages/StageTimer.h"

#include "engine/core/Time.h"
#include "stages/stages/StageManager.h"

void StageTimer::Start(Component& owner, float seconds, std::function<void()> action) {
    if (IsRunning()) return;
    _seconds = seconds;
    _startTime = Time::Now();
    _action = std::move(action);
    _routine = owner.StartRoutine(RunRoutine(this, seconds));
    (*StageManager::OnTimerStartedEvent)();
}

// It ends with its owner, which has the timer.
Routine StageTimer::RunRoutine(StageTimer* timer, float seconds) {
    co_await Seconds(seconds);
    // Dropped first, so that Finish, here or within the action, doesn't stop the routine it is
    // called from.
    timer->_routine = {};
    // A copy, since the action may call Finish, which empties _action while it is still running.
    const std::function<void()> action = timer->_action;
    if (action) action();
    timer->Finish();
}

void StageTimer::Finish() {
    _routine.Stop();
    _routine = {};
    _action = nullptr;
    (*StageManager::OnTimerFinishedEvent)();
}

// After 15 of 60 seconds this is 0.75. Without a length it is 0, which also avoids the division.
float StageTimer::GetNormalized() const { return _seconds > 0.0f ? 1.0f - float((Time::Now() - _startTime) / _seconds) : 0.0f; }
