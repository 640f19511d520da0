#include "engine/core/TaskQueue.h"

#include "engine/core/Log.h"

#include <chrono>
#include <condition_variable>

static thread_local std::shared_ptr<TaskQueue> current;

const std::shared_ptr<TaskQueue>& TaskQueue::GetCurrent() { return current; }
void TaskQueue::SetCurrent(std::shared_ptr<TaskQueue> queue) { current = std::move(queue); }

void ManualTaskQueue::Post(std::function<void()> work) {
    std::lock_guard lock(_mutex);
    if (!_isClosed) _posted.push_back(std::move(work));
}

void ManualTaskQueue::Close() {
    std::vector<std::function<void()>> dropped;
    {
        std::lock_guard lock(_mutex);
        _isClosed = true;
        dropped.swap(_posted);
    }
}

bool ManualTaskQueue::Run() {
    {
        std::lock_guard lock(_mutex);
        _running.swap(_posted);
    }
    const bool hadAny = !_running.empty();
    for (std::function<void()>& work : _running) {
        try {
            work();
        } catch (...) {
            Log::CaughtError("TaskQueue");
        }
        work = nullptr;
    }
    _running.clear();
    return hadAny;
}

namespace {

struct Pending {
    std::mutex mutex;
    std::condition_variable ended;
    int count = 0;
};

Pending& GetPending() {
    static Pending* pending = new Pending;
    return *pending;
}

}

PendingWork::PendingWork() {
    Pending& pending = GetPending();
    std::lock_guard lock(pending.mutex);
    ++pending.count;
}

PendingWork::~PendingWork() {
    Pending& pending = GetPending();
    std::lock_guard lock(pending.mutex);
    if (--pending.count == 0) pending.ended.notify_all();
}

void PendingWork::WaitForAll(double seconds) {
    Pending& pending = GetPending();
    std::unique_lock lock(pending.mutex);
    pending.ended.wait_for(lock, std::chrono::duration<double>(seconds), [&] { return pending.count == 0; });
}
