#pragma once

#include "engine/core/Event.h"
#include "engine/core/Task.h"

#include <atomic>
#include <functional>
#include <memory>
#include <vector>

/// Tells an operation that nobody wants its result any more. `IsCancelled` may be asked from any thread; the
/// rest belongs to the main thread.
class CancelToken {
public:
    /// Never cancelled.
    CancelToken() = default;

    bool IsCancelled() const { return _state && _state->isCancelled; }
    void ThrowIfCancelled() const {
        if (IsCancelled()) throw TaskCancelled{};
    }
    /// Runs once when it is cancelled, at once if it is already.
    [[nodiscard]] Subscription OnCancel(std::function<void()> action) const;

private:
    friend class CancelSource;

    struct State {
        std::atomic<bool> isCancelled = false;
        Event<> onCancel;

        void Cancel() {
            if (!isCancelled.exchange(true)) onCancel();
        }
    };
    explicit CancelToken(std::shared_ptr<State> state) : _state(std::move(state)) {}

    std::shared_ptr<State> _state;
};

/// Cancels by hand, after a time, or when its last copy is gone: what an object has begun ends with it.
class CancelSource {
public:
    CancelSource() : _hold(std::make_shared<Hold>()) {}

    CancelToken GetToken() const { return CancelToken(_hold->state); }
    bool IsCancelled() const { return _hold->state->isCancelled; }
    void Cancel() const;
    /// In real time.
    void CancelAfter(double seconds) const;

private:
    struct Hold {
        std::shared_ptr<CancelToken::State> state = std::make_shared<CancelToken::State>();
        ~Hold() { state->Cancel(); }
    };
    std::shared_ptr<Hold> _hold;
};

/// Waits in real time. Cancelled with its token.
Task<> Delay(double seconds, CancelToken token = {});

/// Done when all are, with their results in order; fails or is cancelled with the first that does.
Task<> WhenAll(std::vector<Task<>> tasks);
template <class T>
Task<std::vector<T>> WhenAll(std::vector<Task<T>> tasks) {
    std::vector<T> results;
    results.reserve(tasks.size());
    for (Task<T>& task : tasks) results.push_back(co_await task);
    co_return results;
}

/// Runs the work on a pool thread. It must not touch objects, the interface or the game's state.
void PostToPool(std::function<void()> work);
template <class Work>
auto RunOnPool(Work work) -> Task<std::invoke_result_t<Work>> {
    using Result = std::invoke_result_t<Work>;
    TaskSource<Result> source;
    std::function<void()> run = [source, work = std::move(work)]() mutable {
        try {
            if constexpr (std::is_void_v<Result>) {
                work();
                source.SetResult();
            } else {
                source.SetResult(work());
            }
        } catch (...) {
            source.Fail(std::current_exception());
        }
    };
    // Not before the caller awaits it: with a quick pool he would go on in this frame, with a slow one in the next.
    TaskQueue::GetCurrent()->Post([run = std::move(run)]() mutable { PostToPool(std::move(run)); });
    return source.GetTask();
}
