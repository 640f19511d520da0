/*
 * Joins cancelling, timers and tasks. A token and its source share one state, and whatever waits
 * hangs a handler on it; Delay waits for a task that either its timer or its token finishes.
 */
#include "engine/core/Async.h"

#include "engine/core/ThreadPool.h"
#include "engine/core/Timers.h"
#include "engine/Engine.h"

Subscription CancelToken::OnCancel(std::function<void()> action) const {
    if (!_state) return {};
    // The event fires only once, so a handler added after that would never run; it is called here
    // instead.
    if (_state->isCancelled) {
        action();
        return {};
    }
    return _state->onCancel.Add(std::move(action));
}

void CancelSource::Cancel() const {
    // A copy of its own, since a handler may destroy this source while the state is still calling
    // the others.
    const std::shared_ptr<CancelToken::State> state = _hold->state;
    state->Cancel();
}

void CancelSource::CancelAfter(double seconds) const {
    Timers::Get().Call(seconds, [state = std::weak_ptr(_hold->state)] {
        if (const auto alive = state.lock()) alive->Cancel();
    });
}

// The one owner of the source is the timer: should that go without a call, the task is cancelled.
static Task<> StartTimer(double seconds, Subscription& timer, Subscription& cancel, const CancelToken& token) {
    const TaskSource<> source;
    timer = Timers::Get().After(seconds, [source] { source.SetResult(); });
    cancel = token.OnCancel(source.GetCanceller());
    return source.GetTask();
}

Task<> Delay(double seconds, CancelToken token) {
    token.ThrowIfCancelled();
    // Both live in the coroutine until the wait is over, and then take the timer and the handler
    // with them.
    Subscription timer;
    Subscription cancel;
    co_await StartTimer(seconds, timer, cancel, token);
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    // Awaited in order, so a failure in the second is seen only once the first is done.
    for (Task<>& task : tasks) co_await task;
}

void PostToPool(std::function<void()> work) { Engine::Get().GetPool().Post(std::move(work)); }
