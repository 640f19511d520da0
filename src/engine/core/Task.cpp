#include "engine/core/Task.h"

#include "engine/core/Log.h"

namespace TaskDetail {

StateBase::~StateBase() {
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
    Wake(waiters);
    return true;
}

bool StateBase::Wait(Waiter waiter) {
    std::lock_guard lock(_mutex);
    if (_status != ETaskStatus::Running) return false;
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

static void Resume(std::coroutine_handle<> handle, const Lifetime::Watch& owner) {
    if (owner.IsSet() && !owner.IsAlive()) handle.destroy();
    else handle.resume();
}

void StateBase::Wake(std::vector<Waiter>& waiters) {
    for (Waiter& waiter : waiters) {
        if (!waiter.queue) {
            Resume(waiter.handle, waiter.owner);
            continue;
        }
        waiter.queue->Post([handle = waiter.handle, owner = waiter.owner] { Resume(handle, owner); });
    }
}

}
