/*
 * Sends messages to stderr, through a background writer with a limit per minute, or into a
 * Capture. Info, Warning, Error and CaughtError end in Write, which picks the way: the innermost
 * Capture first, then the writer if a limit is set, else stderr directly. One mutex guards the
 * settings, counters, captured messages and counts of caught errors. It isn't recursive, so
 * whoever holds it must let go before calling Write.
 */
#include "engine/core/Log.h"

#include "engine/core/BackgroundWriter.h"
#include "engine/core/SharedState.h"

#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <exception>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <utility>

namespace Log {

static std::mutex mutex;
static Capture* capture = nullptr;

/// None without a limit.
static std::unique_ptr<BackgroundWriter> writer;
static size_t mostPerMinute = 0;
static size_t countOfMinute = 0;
static size_t leftOutCount = 0;
static std::chrono::steady_clock::time_point startOfMinute;

void SetMostPerMinute(size_t count) {
    std::lock_guard lock(mutex);
    mostPerMinute = count;
    writer = count > 0 ? std::make_unique<BackgroundWriter>(STDERR_FILENO) : nullptr;
}

// Needs the mutex held and a writer set. A minute starts with the first message that comes after
// the last one ran out, not by a timer.
static void WriteInTurn(const std::string& line) {
    static constexpr size_t mostWaitingBytes = 1024 * 1024;
    const bool hasRoom = writer->CountWaitingBytes() < mostWaitingBytes;
    if (const auto now = std::chrono::steady_clock::now(); now - startOfMinute >= std::chrono::minutes(1)) {
        // Without room the count is kept for a later minute. This note itself doesn't count
        // towards the limit.
        if (leftOutCount > 0 && hasRoom) writer->Write("warning: " + std::to_string(std::exchange(leftOutCount, 0)) + " messages were left out\n");
        startOfMinute = now;
        countOfMinute = 0;
    }
    if (!hasRoom || countOfMinute >= mostPerMinute) {
        ++leftOutCount;
        return;
    }
    ++countOfMinute;
    writer->Write(line);
}

void Write(ELevel level, std::string_view message) {
    static constexpr const char* marks[] = {"", "warning: ", "error: "};
    std::lock_guard lock(mutex);
    if (capture) {
        capture->_messages.emplace_back(message);
        return;
    }
    const std::string line = marks[static_cast<int>(level)] + std::string(message) + '\n';
    if (writer) WriteInTurn(line);
    else std::fputs(line.c_str(), stderr);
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
    // 100 shrinks to 1 and passes, 20 ends at 2 and doesn't. A count of 0 would loop forever;
    // Count returns at least 1.
    return count == 1;
}

// Once more than 1000 different messages are held, counting starts afresh, which bounds the memory
// but lets known errors be written again.
static size_t Count(const std::string& message) {
    std::lock_guard lock(mutex);
    if (caught->size() > MostErrors) caught->clear();
    return ++(*caught)[message];
}

void CaughtError(std::string_view where, std::string_view whose) {
    std::string message(where);
    message += " :: ";
    try {
        // Rethrows the error being handled to learn its type; outside a catch block this would end
        // the program.
        throw;
    } catch (const std::exception& error) {
        message += error.what();
    } catch (...) {
        message += "unknown error";
    }
    // Counted before `whose` is added, so the same error from different objects shares one count.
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

// Captures nest like a stack, so they must end in reverse order of their creation.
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
