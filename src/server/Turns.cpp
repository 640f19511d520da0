#include "server/Turns.h"

#include "engine/core/Log.h"
#include "records/protocol/NetworkThread.h"

#include <chrono>

// A hundred players behind one address are served at once, and what they change is written in one go.
static constexpr std::chrono::milliseconds LongestTurn(5);

void Turns::Wait(const std::string& house, std::function<void()> turn) {
    std::deque<std::function<void()>>& waiting = _waiting[house];
    waiting.push_back(std::move(turn));
    if (waiting.size() == 1) _thread.Post([this, house] { Serve(house); });
}

void Turns::Serve(const std::string& house) {
    std::deque<std::function<void()>>& waiting = _waiting[house];
    const auto end = std::chrono::steady_clock::now() + LongestTurn;
    // Who wants another turn has it in the next round.
    for (size_t count = waiting.size(); count > 0 && std::chrono::steady_clock::now() < end; --count) {
        try {
            waiting.front()();
        } catch (...) {
            Log::CaughtError("Turns");
        }
        waiting.pop_front();
    }
    if (waiting.empty()) _waiting.erase(house);
    else _thread.Post([this, house] { Serve(house); });
}
