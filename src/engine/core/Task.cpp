/*
 * Ends a task's state once and sends its waiters on. Wait files a suspended coroutine under the
 * lock; the ending takes the whole list out, and Wake posts each waiter to its queue or, without
 * one, resumes it on the spot.
 */
#include "engine/core/Task.h"

#include "engine/core/Log.h"

namespace TaskDetail {

StateBase::~StateBase() {
    // Only a failure that nobody has asked for is logged here; otherwise it would vanish.
    if (_status != ETaskStatus::Failed || _isAwaited) return;
    try {
        std::rethrow_exception(_error);
    } catch (...) {
        Log::CaughtError("Task");
    }
}

ETaskStatus StateBase::GetStatus() const {
    std::lock_guard lock(_mutex);
    return _status;
}

bool StateBase::End(ETaskStatus status, std::exception_ptr error) {
    std::vector<Waiter> waiters;
    {
        std::lock_guard lock(_mutex);
        if (_status != ETaskStatus::Running) return false;
        _status = status;
        _error = std::move(error);
        waiters.swap(_waiters);
    }
    // Outside the lock, since a waiter resumed here may ask this same state for its status.
    Wake(waiters);
    return true;
}

bool StateBase::Wait(Waiter waiter) {
    std::lock_guard lock(_mutex);
    if (_status != ETaskStatus::Running) {
        // False lets the coroutine run straight on, so the mark that MakeWaiter set has to go.
        if (waiter.state) waiter.state->SetSuspended(false);
        return false;
    }
    _waiters.push_back(std::move(waiter));
    return true;
}

void StateBase::ThrowUnlessDone() {
    std::exception_ptr error;
    {
        std::lock_guard lock(_mutex);
        if (_status == ETaskStatus::Done) return;
        error = _error;
    }
    if (error) std::rethrow_exception(error);
    throw TaskCancelled{};
}

namespace {

/// A task on its way to its own thread. Where that thread ends before, the task is dropped, which cancels it.
class Suspended {
public:
    explicit Suspended(const Waiter& waiter) : _handle(waiter.handle), _owner(waiter.owner), _state(waiter.state) {}
    Suspended(const Suspended&) = delete;
    Suspended& operator=(const Suspended&) = delete;
    ~Suspended() {
        // Destroying the frame runs its promise's destructor, which ends the task as cancelled.
        if (_handle) _handle.destroy();
    }

    void Resume() {
        if (_owner.IsSet() && !_owner.IsAlive()) return;
        if (_state) _state->SetSuspended(false);
        // Emptied first: a coroutine that runs to its end frees its own frame, which mustn't be
        // destroyed again.
        std::exchange(_handle, nullptr).resume();
    }

private:
    std::coroutine_handle<> _handle;
    Lifetime::Watch _owner;
    StateBase* _state;
};

}

void StateBase::Wake(std::vector<Waiter>& waiters) {
    for (const Waiter& waiter : waiters) {
        // Shared because std::function needs a copyable callable, and the handle may have one
        // owner only.
        const auto suspended = std::make_shared<Suspended>(waiter);
        if (waiter.queue) waiter.queue->Post([suspended] { suspended->Resume(); });
        else suspended->Resume();
    }
}

}
