#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <vector>

/// Where a thread's tasks go on: whatever completes what a task waited for posts it here.
class TaskQueue {
public:
    virtual ~TaskQueue() = default;

    /// May be called from any thread. The work runs later, on the queue's own thread.
    virtual void Post(std::function<void()> work) = 0;

    /// The queue of this thread; none for a thread that has none, whose tasks go on wherever they are completed.
    static const std::shared_ptr<TaskQueue>& GetCurrent();
    static void SetCurrent(std::shared_ptr<TaskQueue> queue);
};

/// A queue that its owner runs by hand, once a frame for the main thread.
class ManualTaskQueue final : public TaskQueue {
public:
    void Post(std::function<void()> work) override;
    /// Runs what is there now; what is posted meanwhile waits for the next time. True if there was anything.
    bool Run();
    /// Drops what is there, and whatever comes later.
    void Close();

private:
    std::mutex _mutex;
    bool _isClosed = false;
    std::vector<std::function<void()>> _posted;
    std::vector<std::function<void()>> _running;
};

/// Says that a load, a connect or a request is under way. On a virtual clock a frame waits a moment for these,
/// so that a test sees them end as early as a player would.
class PendingWork {
public:
    PendingWork();
    ~PendingWork();
    PendingWork(const PendingWork&) = delete;
    PendingWork& operator=(const PendingWork&) = delete;

    /// Until nothing is under way, but never longer than this.
    static void WaitForAll(double seconds);
};
