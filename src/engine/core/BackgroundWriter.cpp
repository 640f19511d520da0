#include "engine/core/BackgroundWriter.h"

#include <unistd.h>

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <string_view>
#include <thread>
#include <utility>

static constexpr size_t MostBytes = 1024 * 1024;

struct BackgroundWriter::Waiting {
    std::mutex mutex;
    std::condition_variable changed;
    std::string text;
    bool isWriting = false;
    bool isEnded = false;

    void WriteAll(int file) {
        std::unique_lock lock(mutex);
        while (true) {
            changed.wait(lock, [this] { return !text.empty() || isEnded; });
            if (text.empty()) return;
            const std::string taken = std::exchange(text, {});
            isWriting = true;
            lock.unlock();
            // What can't be written is lost, like on any closed stream.
            for (std::string_view rest = taken; !rest.empty();) {
                const ssize_t count = write(file, rest.data(), rest.size());
                rest.remove_prefix(count < 0 ? rest.size() : static_cast<size_t>(count));
            }
            lock.lock();
            isWriting = false;
            changed.notify_all();
        }
    }
};

BackgroundWriter::BackgroundWriter(int file) : _waiting(std::make_shared<Waiting>()) {
    std::thread([waiting = _waiting, file] { waiting->WriteAll(file); }).detach();
}

BackgroundWriter::~BackgroundWriter() {
    std::unique_lock lock(_waiting->mutex);
    _waiting->changed.wait_for(lock, std::chrono::seconds(1), [this] { return _waiting->text.empty() && !_waiting->isWriting; });
    _waiting->text.clear();
    _waiting->isEnded = true;
    _waiting->changed.notify_all();
}

bool BackgroundWriter::Write(const std::string& text) {
    std::lock_guard lock(_waiting->mutex);
    if (_waiting->text.size() > MostBytes) return false;
    _waiting->text += text;
    _waiting->changed.notify_all();
    return true;
}
