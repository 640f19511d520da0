#pragma once

#include <atomic>
#include <functional>
#include <limits>
#include <map>

/// The server's own time, in seconds. It passes only as its owner says, so that a server inside a game follows the clock
/// of that game. Everything else belongs to the server's thread.
class ServerTimers {
public:
    /// On the owner's thread. True when something is due.
    bool Advance(double seconds) {
        _now = _now + seconds;
        return _now >= _nextDue;
    }
    double GetTime() const { return _now; }

    void After(double seconds, std::function<void()> action);
    void Run();

private:
    void UpdateNextDue() { _nextDue = _actions.empty() ? std::numeric_limits<double>::infinity() : _actions.begin()->first; }

    std::multimap<double, std::function<void()>> _actions;
    std::atomic<double> _now = 0.0;
    std::atomic<double> _nextDue = std::numeric_limits<double>::infinity();
};
