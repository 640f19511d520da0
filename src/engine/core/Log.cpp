#include "engine/core/Log.h"

#include "engine/core/SharedState.h"

#include <poll.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <exception>
#include <map>
#include <mutex>
#include <string>

namespace Log {

static std::mutex mutex;
static Capture* capture = nullptr;

// 0 for no limit.
static size_t mostPerMinute = 0;
static size_t countOfMinute = 0;
static size_t leftOutCount = 0;
static std::chrono::steady_clock::time_point startOfMinute;

void SetMostPerMinute(size_t count) {
    std::lock_guard lock(mutex);
    mostPerMinute = count;
}

/// False on a terminal that was stopped with Ctrl-S, and on a full pipe that nobody reads: the program would wait there.
static bool CanWrite() {
    pollfd output{STDERR_FILENO, POLLOUT, 0};
    return poll(&output, 1, 0) > 0;
}

static bool TakeRoom() {
    if (mostPerMinute == 0) return true;
    if (const auto now = std::chrono::steady_clock::now(); now - startOfMinute >= std::chrono::minutes(1) && CanWrite()) {
        if (leftOutCount > 0) std::fprintf(stderr, "warning: %zu messages were left out\n", leftOutCount);
        startOfMinute = now;
        countOfMinute = leftOutCount = 0;
    }
    const bool hasRoom = countOfMinute < mostPerMinute && CanWrite();
    ++(hasRoom ? countOfMinute : leftOutCount);
    return hasRoom;
}

void Write(ELevel level, std::string_view message) {
    static constexpr const char* marks[] = {"", "warning: ", "error: "};
    std::lock_guard lock(mutex);
    if (capture) {
        capture->_messages.emplace_back(message);
        return;
    }
    if (TakeRoom()) std::fprintf(stderr, "%s%.*s\n", marks[static_cast<int>(level)], static_cast<int>(message.size()), message.data());
}

void Info(std::string_view message) { Write(ELevel::Info, message); }
void Warning(std::string_view message) { Write(ELevel::Warning, message); }
void Error(std::string_view message) { Write(ELevel::Error, message); }

// How often each error was caught.
static SharedState<std::map<std::string, size_t>> caught;
static constexpr size_t MostErrors = 1'000;

// Written are the first, the tenth, the hundredth and so on.
static bool IsRound(size_t count) {
    while (count % 10 == 0) count /= 10;
    return count == 1;
}

static size_t Count(const std::string& message) {
    std::lock_guard lock(mutex);
    if (caught->size() > MostErrors) caught->clear();
    return ++(*caught)[message];
}

void CaughtError(std::string_view where, std::string_view whose) {
    std::string message(where);
    message += " :: ";
    try {
        throw;
    } catch (const std::exception& error) {
        message += error.what();
    } catch (...) {
        message += "unknown error";
    }
    const size_t count = Count(message);
    if (!IsRound(count)) return;
    if (!whose.empty()) message += " (" + std::string(whose) + ")";
    if (count > 1) message += " (" + std::to_string(count) + " times)";
    Error(message);
}

Capture::Capture() {
    std::lock_guard lock(mutex);
    _outer = capture;
    capture = this;
    // Whoever listens hears each error at least once.
    caught->clear();
}

Capture::~Capture() {
    std::lock_guard lock(mutex);
    capture = _outer;
}

std::vector<std::string> Capture::GetMessages() const {
    std::lock_guard lock(mutex);
    return _messages;
}

bool Capture::Contains(std::string_view part) const {
    std::lock_guard lock(mutex);
    for (const std::string& message : _messages) {
        if (message.find(part) != std::string::npos) return true;
    }
    return false;
}

}
