#include "engine/core/Log.h"

#include "engine/core/SharedState.h"

#include <poll.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <climits>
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

// Of a message that was begun when there was little room.
static std::string unwritten;

size_t WriteWhatFits(int file, std::string_view text) {
    // Any pipe with room takes so much at once. A terminal may have room for no more than a byte, and the program would wait there.
    const size_t most = isatty(file) ? 1 : PIPE_BUF;
    // Lines from several threads stay whole.
    static std::mutex lineMutex;
    std::unique_lock lock(lineMutex);
    pollfd output{file, POLLOUT, 0};
    size_t written = 0;
    while (written < text.size() && poll(&output, 1, 0) > 0) {
        const ssize_t count = write(file, text.data() + written, std::min(most, text.size() - written));
        // Nobody will ever read it.
        if (count < 0) return text.size();
        written += static_cast<size_t>(count);
        if (written < text.size() && text[written - 1] != '\n') continue;
        lock.unlock();
        lock.lock();
    }
    return written;
}

static void Print(std::string_view text) {
    unwritten += text;
    unwritten.erase(0, WriteWhatFits(STDERR_FILENO, unwritten));
}

/// False on a terminal that was stopped with Ctrl-S, and on a full pipe that nobody reads.
static bool HasRoom() {
    Print("");
    pollfd output{STDERR_FILENO, POLLOUT, 0};
    return unwritten.empty() && poll(&output, 1, 0) > 0;
}

static void PrintInTurn(const std::string& line) {
    if (const auto now = std::chrono::steady_clock::now(); now - startOfMinute >= std::chrono::minutes(1) && HasRoom()) {
        if (leftOutCount > 0) Print("warning: " + std::to_string(leftOutCount) + " messages were left out\n");
        startOfMinute = now;
        countOfMinute = leftOutCount = 0;
    }
    const bool isPrinted = countOfMinute < mostPerMinute && HasRoom();
    ++(isPrinted ? countOfMinute : leftOutCount);
    if (isPrinted) Print(line);
}

void Write(ELevel level, std::string_view message) {
    static constexpr const char* marks[] = {"", "warning: ", "error: "};
    std::lock_guard lock(mutex);
    if (capture) {
        capture->_messages.emplace_back(message);
        return;
    }
    const std::string line = marks[static_cast<int>(level)] + std::string(message) + '\n';
    if (mostPerMinute == 0) std::fputs(line.c_str(), stderr);
    else PrintInTurn(line);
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
