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
    std::push_heap(_timers.begin(), _timers.end());
}

void Timers::Run() {
    // What is set meanwhile has its first chance in the next frame.
    const uint64_t next = _order;
    while (!_timers.empty() && _timers.front().due <= Time::RealNow() + 1e-6 && _timers.front().order < next) {
        std::pop_heap(_timers.begin(), _timers.end());
        const Timer timer = std::move(_timers.back());
        _timers.pop_back();
        if (!timer.link->isActive) continue;
        try {
            timer.action();
        } catch (...) {
            Log::CaughtError("Timers");
        }
    }
}
