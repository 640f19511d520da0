#pragma once

#include "engine/core/TaskQueue.h"

#include <condition_variable>
#include <deque>
#include <thread>

/// A few threads for work that takes longer than a frame: decoding pictures, reading files. A virtual frame waits for it.
class ThreadPool final : public TaskQueue {
public:
    static std::shared_ptr<ThreadPool> Make(unsigned threads);
    ~ThreadPool() override { Stop(); }

    void Post(std::function<void()> work) override;
    /// Waits for the work that has begun and drops the rest.
    void Stop();

private:
    void Run();

    std::mutex _mutex;
    std::condition_variable _hasWork;
    struct Work {
        std::function<void()> run;
        std::unique_ptr<PendingHop> pending;
    };
    std::deque<Work> _posted;
    std::vector<std::thread> _threads;
    bool _isStopped = false;
};
