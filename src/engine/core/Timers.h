#pragma once

#include "engine/core/Event.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

/// Calls back on the main thread after some real time. They follow the clock, so tests needn't wait.
class Timers {
public:
    static Timers& Get();

    /// The call is dropped when the subscription ends before.
    [[nodiscard]] Subscription After(double seconds, std::function<void()> action);
    /// The same for what nobody needs to call off.
    void Call(double seconds, std::function<void()> action);
    /// Once a frame.
    void Run();

private:
    struct Timer {
        double due;
        uint64_t order;
        std::shared_ptr<Subscription::Link> link;
        std::function<void()> action;
        bool operator<(const Timer& other) const { return due != other.due ? due > other.due : order > other.order; }
    };

    void Add(double seconds, std::shared_ptr<Subscription::Link> link, std::function<void()> action);

    std::vector<Timer> _timers;
    uint64_t _order = 0;
};
