/*
 * Write appends to a shared text under a mutex, and a detached thread takes all of it at once and
 * writes it out with the mutex released. So callers never wait for the stream itself. One
 * condition variable serves both directions: it wakes the thread for new text or the end, and the
 * destructor when a batch is through.
 */
#include "engine/core/BackgroundWriter.h"

#include <unistd.h>

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <string_view>
#include <thread>
#include <utility>

struct BackgroundWriter::Waiting {
    std::mutex mutex;
    std::condition_variable changed;
    std::string text;
    /// Of what is just being written.
    size_t takenCount = 0;
    bool isEnded = false;

    size_t CountBytes() const { return text.size() + takenCount; }

    void WriteAll(int file) {
        std::unique_lock lock(mutex);
        while (true) {
            changed.wait(lock, [this] { return !text.empty() || isEnded; });
            if (text.empty()) return;
            const std::string taken = std::exchange(text, {});
            // Set before the lock is released, so that taken bytes still count: 100 being written
            // and 20 added since make 120.
            takenCount = taken.size();
            lock.unlock();
            // What can't be written is lost, like on any closed stream.
            for (std::string_view rest = taken; !rest.empty();) {
                const ssize_t count = write(file, rest.data(), rest.size());
                // A write may take only a part: 4 of 10 bytes leave 6 for the next round. An error
                // drops the rest, which ends the loop.
                rest.remove_prefix(count < 0 ? rest.size() : static_cast<size_t>(count));
            }
            lock.lock();
            takenCount = 0;
            changed.notify_all();
        }
    }
};

BackgroundWriter::BackgroundWriter(int file) : _waiting(std::make_shared<Waiting>()) {
    // Not joined, since a join would last as long as a blocked write.
    std::thread([waiting = _waiting, file] { waiting->WriteAll(file); }).detach();
}

BackgroundWriter::~BackgroundWriter() {
    std::unique_lock lock(_waiting->mutex);
    _waiting->changed.wait_for(lock, std::chrono::seconds(1), [this] { return _waiting->CountBytes() == 0; });
    // What is left after the second is dropped, so the thread finds no text and ends instead of
    // writing on.
    _waiting->text.clear();
    _waiting->isEnded = true;
    _waiting->changed.notify_all();
}

void BackgroundWriter::Write(const std::string& text) {
    std::lock_guard lock(_waiting->mutex);
    _waiting->text += text;
    _waiting->changed.notify_all();
}

size_t BackgroundWriter::CountWaitingBytes() const {
    std::lock_guard lock(_waiting->mutex);
    return _waiting->CountBytes();
}
