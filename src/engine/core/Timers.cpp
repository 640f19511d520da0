/*
 * Keeps pending calls in a heap and makes those whose time has come. After and Call both go
 * through Add; Run, once a frame, first takes out everything that is due and only then calls it,
 * the earliest first and equal times in the order in which they were set.
 */
#include "engine/core/Timers.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/Engine.h"

#include <algorithm>

Timers& Timers::Get() { return Engine::Get().GetTimers(); }

Subscription Timers::After(double seconds, std::function<void()> action) {
    auto link = std::make_shared<Subscription::Link>();
    Add(seconds, link, std::move(action));
    return Subscription(std::move(link));
}

void Timers::Call(double seconds, std::function<void()> action) {
    Add(seconds, std::make_shared<Subscription::Link>(), std::move(action));
}

void Timers::Add(double seconds, std::shared_ptr<Subscription::Link> link, std::function<void()> action) {
    _timers.push_back({Time::RealNow() + seconds, _order++, std::move(link), std::move(action)});
    // Timer's operator< is turned round, so the heap's largest element is the one due first.
    std::push_heap(_timers.begin(), _timers.end());
}

void Timers::Run() {
    // What is set by those that are called now has its first chance in the next frame.
    std::vector<Timer> due;
    while (!_timers.empty() && _timers.front().due <= Time::RealNow() + 1e-6) {
        std::pop_heap(_timers.begin(), _timers.end());
        due.push_back(std::move(_timers.back()));
        _timers.pop_back();
    }
    for (const Timer& timer : due) {
        if (!timer.link->isActive) continue;
        try {
            timer.action();
        } catch (...) {
            Log::CaughtError("Timers");
        }
    }
}
