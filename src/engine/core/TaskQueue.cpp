/*
 * Runs posted work on the thread that owns a queue, and counts what is still under way elsewhere.
 * Work from the owner goes straight to the next Run, while that of other threads waits for
 * TakeArrived. Apart from the queues, one process-wide record counts works and hops and lists hop
 * sources, and WaitForAll holds a frame back until they are through or patience ends.
 */
#include "engine/core/TaskQueue.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <iterator>

static thread_local std::shared_ptr<TaskQueue> currentQueue;

const std::shared_ptr<TaskQueue>& TaskQueue::GetCurrent() { return currentQueue; }
void TaskQueue::SetCurrent(std::shared_ptr<TaskQueue> queue) { currentQueue = std::move(queue); }

void ManualTaskQueue::Post(std::function<void()> work) {
    std::lock_guard lock(_mutex);
    if (!_isClosed) (std::this_thread::get_id() == _owner ? _posted : _arrived).push_back(std::move(work));
}

void ManualTaskQueue::TakeArrived() {
    std::lock_guard lock(_mutex);
    std::move(_arrived.begin(), _arrived.end(), std::back_inserter(_posted));
    _arrived.clear();
}

void ManualTaskQueue::Close() {
    // Outlives the lock below: destroying dropped work may destroy coroutines whose waiters post
    // to this queue again, which would deadlock.
    std::vector<std::function<void()>> dropped;
    {
        std::lock_guard lock(_mutex);
        _isClosed = true;
        dropped.swap(_posted);
        std::move(_arrived.begin(), _arrived.end(), std::back_inserter(dropped));
        _arrived.clear();
    }
}

bool ManualTaskQueue::Run() {
    {
        std::lock_guard lock(_mutex);
        // After the swap the work runs unlocked and may post freely; that lands in the emptied
        // list for the next Run.
        _running.swap(_posted);
    }
    const bool hadAny = !_running.empty();
    for (std::function<void()>& work : _running) {
        try {
            work();
        } catch (...) {
            Log::CaughtError("TaskQueue");
        }
        // Frees what the work holds before the next one runs, not at the end of the round.
        work = nullptr;
    }
    _running.clear();
    return hadAny;
}

namespace {

struct Pending {
    std::mutex mutex;
    std::condition_variable ended;
    int works = 0;
    int hops = 0;
    /// A hop has outlasted all patience. Until all are done, frames go on without them.
    bool isStuck = false;
    std::vector<const HopSource*> sources;

    bool HasHops() const {
        return hops > 0 || std::any_of(sources.begin(), sources.end(), [](const HopSource* source) { return source->HasWork(); });
    }
};

Pending& GetPending() {
    // Never deleted, so that objects destroyed late at exit can still count themselves out.
    static Pending* pending = new Pending;
    return *pending;
}

// The member pointer chooses which of the two counters goes up.
void Begin(int Pending::* count) {
    Pending& pending = GetPending();
    std::lock_guard lock(pending.mutex);
    ++(pending.*count);
}

void End(int Pending::* count) {
    Pending& pending = GetPending();
    std::lock_guard lock(pending.mutex);
    if (--(pending.*count) == 0) pending.ended.notify_all();
}

}

PendingWork::PendingWork() { Begin(&Pending::works); }
PendingWork::~PendingWork() { End(&Pending::works); }
PendingHop::PendingHop() { Begin(&Pending::hops); }
PendingHop::~PendingHop() { End(&Pending::hops); }

void PendingWork::WaitForAll(double seconds) {
    using Clock = std::chrono::steady_clock;
    // Should a hop never end, the program goes on all the same.
    static constexpr std::chrono::seconds longestHop(10);
    // A source's thread needs the lock to say that it has woken up.
    static constexpr std::chrono::microseconds nap(50);

    const Clock::time_point start = Clock::now();
    const std::chrono::duration<double> limit(seconds);
    Pending& pending = GetPending();
    std::unique_lock lock(pending.mutex);
    while (true) {
        // Sources are asked anew each round, because nothing notifies when one of them turns
        // quiet.
        const bool hasHops = pending.HasHops();
        if (!hasHops) pending.isStuck = false;
        if (!hasHops && pending.works == 0) return;
        const std::chrono::duration<double> passed = Clock::now() - start;
        // The limit binds works, not hops: with 0.02 seconds, a request of one second is left
        // behind after 0.02, but a hop of one second is waited for. Once stuck, hops no longer
        // hold up later frames either.
        if (passed >= limit && (!hasHops || pending.isStuck)) return;
        if (hasHops && passed >= longestHop) {
            pending.isStuck = true;
            lock.unlock();
            return Log::Error("PendingWork :: another thread doesn't come to its end");
        }
        if (hasHops) pending.ended.wait_for(lock, nap);
        else pending.ended.wait_for(lock, limit - passed);
    }
}

HopSource::HopSource(std::function<bool()> hasWork) : _hasWork(std::move(hasWork)) {
    Pending& pending = GetPending();
    std::lock_guard lock(pending.mutex);
    pending.sources.push_back(this);
}

// Sources are asked under the same lock, so none is destroyed in the middle of its answer.
HopSource::~HopSource() {
    Pending& pending = GetPending();
    std::lock_guard lock(pending.mutex);
    std::erase(pending.sources, this);
}
