#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>

class NetworkThread;

/// Serves every house alike, however many lines it has: each has its turn for a moment, then the next. All on the
/// server's thread.
class Turns {
public:
    explicit Turns(NetworkThread& thread) : _thread(thread) {}

    /// `turn` runs later, after all that this house waits for already.
    void Wait(const std::string& house, std::function<void()> turn);

private:
    void Serve(const std::string& house);

    NetworkThread& _thread;
    std::map<std::string, std::deque<std::function<void()>>> _waiting;
};
