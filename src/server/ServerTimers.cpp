#include "server/ServerTimers.h"

void ServerTimers::After(double seconds, std::function<void()> action) {
    _actions.emplace(_now + seconds, std::move(action));
    UpdateNextDue();
}

void ServerTimers::Run() {
    const double now = _now;
    while (!_actions.empty() && _actions.begin()->first <= now) {
        const std::function<void()> action = std::move(_actions.begin()->second);
        _actions.erase(_actions.begin());
        action();
    }
    UpdateNextDue();
}
