#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <thread>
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

/// A queue that the thread which makes it runs by hand, once a frame for the main thread.
class ManualTaskQueue final : public TaskQueue {
public:
    void Post(std::function<void()> work) override;
    /// Lets in what other threads have posted. Done once, at the beginning of a frame, it doesn't matter how quick
    /// they are while the frame lasts.
    void TakeArrived();
    /// Runs what is there now; what is posted meanwhile waits for the next time. True if there was anything.
    bool Run();
    /// Drops what is there, and whatever comes later.
    void Close();

private:
    std::mutex _mutex;
    bool _isClosed = false;
    const std::thread::id _owner = std::this_thread::get_id();
    std::vector<std::function<void()>> _arrived;
    std::vector<std::function<void()>> _posted;
    std::vector<std::function<void()>> _running;
};

/// Says that a connect or a request is under way. On a virtual clock a frame waits a moment for these,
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

/// Something that another thread of this program has to do, from what is on this machine. A virtual frame waits for it
/// even where that takes longer than the frame lasts: a busy machine mustn't change what happens.
class PendingHop {
public:
    PendingHop();
    ~PendingHop();
    PendingHop(const PendingHop&) = delete;
    PendingHop& operator=(const PendingHop&) = delete;
};

/// Where something may lie for a thread that hasn't woken up yet, such as a socket with unread bytes. It counts as a
/// hop for as long as it says so. Asked under a lock, so the answer has to be quick.
class HopSource {
public:
    explicit HopSource(std::function<bool()> hasWork);
    ~HopSource();
    HopSource(const HopSource&) = delete;
    HopSource& operator=(const HopSource&) = delete;

    bool HasWork() const { return _hasWork(); }

private:
    std::function<bool()> _hasWork;
};
