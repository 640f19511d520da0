/*
 * Suspends for the delay, then calls the action unless it is empty.
 */
#include "framework/DelayAction.h"

// Taken by value, so the coroutine owns the action throughout the wait.
Routine GameUtils::DelayActionRoutine(float delay, std::function<void()> action) {
    co_await Seconds(delay);
    if (action) action();
}
