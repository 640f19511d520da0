/*
 * Keeps actions sorted by the time when they are due, runs those whose time has come, and tells
 * Advance when the next one is due.
 */
#include "server/ServerTimers.h"

#include "engine/core/Log.h"

void ServerTimers::After(double seconds, std::function<void()> action) {
    _actions.emplace(_now + seconds, std::move(action));
    UpdateNextDue();
}

void ServerTimers::Run() {
    // What is set meanwhile has its first chance the next time.
    std::multimap<double, std::function<void()>> due;
    // upper_bound takes in what is due at exactly _now.
    const auto end = _actions.upper_bound(_now);
    while (_actions.begin() != end) due.insert(due.end(), _actions.extract(_actions.begin()));
    for (const auto& [time, action] : due) {
        // The actions have left _actions already, so one that throws mustn't keep the others from
        // their only run.
        try {
            action();
        } catch (const std::exception&) {
            Log::CaughtError("ServerTimers");
        }
    }
    UpdateNextDue();
}
