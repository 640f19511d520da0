#pragma once

#include "engine/core/Lifetime.h"
#include "engine/core/TaskQueue.h"

#include <atomic>
#include <concepts>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

/// Comes out of `co_await` when what was awaited has been cancelled. No error, hence no std::exception: a task
/// that doesn't catch it ends as cancelled itself.
struct TaskCancelled {};

enum class ETaskStatus { Running, Done, Cancelled, Failed };

namespace TaskDetail {

class StateBase;

/// One suspended task: where and for whom it goes on.
struct Waiter {
    std::coroutine_handle<> handle;
    std::shared_ptr<TaskQueue> queue;
    Lifetime::Watch owner;
    /// Its own; lives as long as the suspended task.
    StateBase* state = nullptr;
};

/// What a task, its sources and those who wait for it share.
class StateBase : public Lifetime::Listener {
public:
    StateBase() = default;
    StateBase(const StateBase&) = delete;
    StateBase& operator=(const StateBase&) = delete;
    ~StateBase() override;

    ETaskStatus GetStatus() const;
    /// False when it ended already: the first ending counts.
    bool End(ETaskStatus status, std::exception_ptr error = nullptr);
    /// False when there is nothing to wait for any more.
    bool Wait(Waiter waiter);
    /// Throws what the task ended with, unless it is done.
    void ThrowUnlessDone();
    void MarkAwaited() { _isAwaited = true; }

    void SetSuspended(bool isSuspended) { _isSuspended = isSuspended; }
    /// The object that the task belongs to is gone. What runs at this moment may still finish.
    void OnLifeEnded() override {
        if (_isSuspended) End(ETaskStatus::Cancelled);
    }
    bool IsListening() const override { return _status == ETaskStatus::Running; }

protected:
    template <class Store>
    bool EndWith(Store store) {
        std::vector<Waiter> waiters;
        {
            std::lock_guard lock(_mutex);
            if (_status != ETaskStatus::Running) return false;
            store();
            _status = ETaskStatus::Done;
            waiters.swap(_waiters);
        }
        Wake(waiters);
        return true;
    }

private:
    static void Wake(std::vector<Waiter>& waiters);

    mutable std::mutex _mutex;
    std::atomic<ETaskStatus> _status = ETaskStatus::Running;
    std::exception_ptr _error;
    std::vector<Waiter> _waiters;
    bool _isAwaited = false;
    std::atomic<bool> _isSuspended = false;
};

template <class T>
class State final : public StateBase {
public:
    bool SetResult(T result) {
        return EndWith([&] { _result.emplace(std::move(result)); });
    }
    const T& GetResult() const { return *_result; }

private:
    std::optional<T> _result;
};

template <>
class State<void> final : public StateBase {
public:
    bool SetResult() {
        return EndWith([] {});
    }
};

/// Awaits the end of a task, whatever it is.
struct TaskEnding {
    std::shared_ptr<StateBase> state;

    bool await_ready() const { return state->GetStatus() != ETaskStatus::Running; }
    template <class Promise>
    bool await_suspend(std::coroutine_handle<Promise> handle) const {
        return state->Wait(handle.promise().MakeWaiter(handle));
    }
    void await_resume() const noexcept {}
};

/// What every task's promise has, whatever it returns: the thread it began on and the object it belongs to.
class PromiseBase {
public:
    std::suspend_never initial_suspend() const noexcept { return {}; }
    std::suspend_never final_suspend() const noexcept { return {}; }

protected:
    PromiseBase() : _queue(TaskQueue::GetCurrent()) {}
    explicit PromiseBase(Lifetime::Watch owner) : _queue(TaskQueue::GetCurrent()), _owner(owner) {}

    std::shared_ptr<TaskQueue> _queue;
    Lifetime::Watch _owner;
};

template <class First>
Lifetime::Watch GetOwner(First& first) {
    if constexpr (std::derived_from<std::remove_cvref_t<First>, Lifetime>) return Lifetime::Watch(first);
    else return {};
}

template <class T>
class Promise;

}

/// An operation that takes time and has a result. It starts at once on the caller's thread; what waits for it
/// goes on later, each on its own thread. Copies share the one operation.
///
///     Task<int> Mailbox::CountAsync() {
///         const Letters letters = co_await FetchAsync();
///         co_return letters.size();
///     }
///
/// A member function of a Lifetime (every component is one) belongs to that object: once it is gone the task is
/// dropped, and whoever awaits it sees it cancelled. Like routines, tasks are functions, never lambdas with
/// captures, and take their arguments by value.
template <class T = void>
class Task {
public:
    using promise_type = TaskDetail::Promise<T>;

    /// Already cancelled.
    Task() : _state(std::make_shared<TaskDetail::State<T>>()) { _state->End(ETaskStatus::Cancelled); }
    explicit Task(std::shared_ptr<TaskDetail::State<T>> state) : _state(std::move(state)) {}

    ETaskStatus GetStatus() const { return _state->GetStatus(); }
    bool IsRunning() const { return GetStatus() == ETaskStatus::Running; }
    bool IsDone() const { return GetStatus() == ETaskStatus::Done; }
    bool IsCancelled() const { return GetStatus() == ETaskStatus::Cancelled; }

    /// Of a task that is done; throws its error or TaskCancelled otherwise.
    decltype(auto) GetResult() const {
        _state->MarkAwaited();
        _state->ThrowUnlessDone();
        if constexpr (!std::is_void_v<T>) return _state->GetResult();
    }

    struct Awaiter {
        std::shared_ptr<TaskDetail::State<T>> state;

        bool await_ready() const { return state->GetStatus() != ETaskStatus::Running; }
        template <class Promise>
        bool await_suspend(std::coroutine_handle<Promise> handle) const {
            return state->Wait(handle.promise().MakeWaiter(handle));
        }
        T await_resume() const {
            state->MarkAwaited();
            state->ThrowUnlessDone();
            if constexpr (!std::is_void_v<T>) return state->GetResult();
        }
    };
    Awaiter operator co_await() const { return {_state}; }
    TaskDetail::TaskEnding GetEnding() const { return {_state}; }

private:
    std::shared_ptr<TaskDetail::State<T>> _state;
};

/// A task that anyone may complete by hand; the first ending counts. When the last copy of the source is gone
/// without one, the task is cancelled.
template <class T = void>
class TaskSource {
public:
    TaskSource() : _hold(std::make_shared<Hold>()) {}

    Task<T> GetTask() const { return Task<T>(_hold->state); }
    template <class... Result>
    bool SetResult(Result&&... result) const {
        return _hold->state->SetResult(std::forward<Result>(result)...);
    }
    bool Cancel() const { return _hold->state->End(ETaskStatus::Cancelled); }
    bool Fail(std::exception_ptr error) const { return _hold->state->End(ETaskStatus::Failed, std::move(error)); }
    /// Cancels without holding the source: for whoever may outlive the operation.
    std::function<void()> GetCanceller() const {
        return [state = std::weak_ptr(_hold->state)] {
            if (const auto alive = state.lock()) alive->End(ETaskStatus::Cancelled);
        };
    }

private:
    struct Hold {
        std::shared_ptr<TaskDetail::State<T>> state = std::make_shared<TaskDetail::State<T>>();
        ~Hold() { state->End(ETaskStatus::Cancelled); }
    };
    std::shared_ptr<Hold> _hold;
};

namespace TaskDetail {

template <class T>
class PromiseWithState : public PromiseBase {
public:
    Task<T> get_return_object() { return Task<T>(_state); }
    Waiter MakeWaiter(std::coroutine_handle<> handle) const {
        _state->SetSuspended(true);
        // It may have ended its own object before this wait.
        if (_owner.IsSet() && !_owner.IsAlive()) _state->End(ETaskStatus::Cancelled);
        return {handle, _queue, _owner, _state.get()};
    }
    void unhandled_exception() {
        try {
            throw;
        } catch (const TaskCancelled&) {
            _state->End(ETaskStatus::Cancelled);
        } catch (...) {
            _state->End(ETaskStatus::Failed, std::current_exception());
        }
    }
    /// A frame that is dropped before its end leaves a cancelled task.
    ~PromiseWithState() { _state->End(ETaskStatus::Cancelled); }

protected:
    PromiseWithState() = default;
    explicit PromiseWithState(Lifetime::Watch owner) : PromiseBase(owner) {
        if (owner.IsSet()) owner.Add(_state);
    }

    std::shared_ptr<State<T>> _state = std::make_shared<State<T>>();
};

template <class T>
class Promise final : public PromiseWithState<T> {
public:
    Promise() = default;
    template <class First, class... Others>
    explicit Promise(First& first, Others&...) : PromiseWithState<T>(GetOwner(first)) {}

    template <class Result>
    void return_value(Result&& result) {
        this->_state->SetResult(std::forward<Result>(result));
    }
};

template <>
class Promise<void> final : public PromiseWithState<void> {
public:
    Promise() = default;
    template <class First, class... Others>
    explicit Promise(First& first, Others&...) : PromiseWithState<void>(GetOwner(first)) {}

    void return_void() { _state->SetResult(); }
};

}
