/*
 * Lets several threads take work from one list, oldest first. Each piece carries a PendingHop from
 * Post until it has run or been dropped, so WaitForAll sees it whether it is queued or running.
 */
#include "engine/core/ThreadPool.h"

#include "engine/core/Log.h"

std::shared_ptr<ThreadPool> ThreadPool::Make(unsigned threads) {
    auto pool = std::make_shared<ThreadPool>();
    for (unsigned i = 0; i < threads; ++i) {
        pool->_threads.emplace_back([raw = pool.get()] { raw->Run(); });
    }
    return pool;
}

void ThreadPool::Post(std::function<void()> work) {
    {
        std::lock_guard lock(_mutex);
        if (_isStopped) return;
        _posted.push_back({std::move(work), std::make_unique<PendingHop>()});
    }
    _hasWork.notify_one();
}

void ThreadPool::Run() {
    // The pool outlives its threads, so a borrowed pointer to it will do.
    TaskQueue::SetCurrent(std::shared_ptr<TaskQueue>(std::shared_ptr<void>(), this));
    while (true) {
        // Declared outside the lock's block, so that it lives through the run and its hop ends
        // only afterwards.
        Work work;
        {
            std::unique_lock lock(_mutex);
            _hasWork.wait(lock, [this] { return _isStopped || !_posted.empty(); });
            // Stopping comes before work that is still queued.
            if (_isStopped) return;
            work = std::move(_posted.front());
            _posted.pop_front();
        }
        try {
            work.run();
        } catch (...) {
            Log::CaughtError("ThreadPool");
        }
    }
}

void ThreadPool::Stop() {
    {
        std::lock_guard lock(_mutex);
        _isStopped = true;
    }
    _hasWork.notify_all();
    // Joins every thread, so a pool thread mustn't call this itself. A second call finds the list
    // empty.
    for (std::thread& thread : _threads) thread.join();
    _threads.clear();
    _posted.clear();
}
