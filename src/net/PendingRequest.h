#pragma once

#include "engine/core/Task.h"
#include "engine/core/Timers.h"

#include <optional>

/// The one request of its kind that may be under way. Whoever asks meanwhile joins it; nothing is sent twice.
/// However it ends without an answer, it gives an empty optional and never an error.
template <class Response>
class PendingRequest {
public:
    PendingRequest() = default;
    ~PendingRequest() { Complete(std::nullopt); }
    PendingRequest(const PendingRequest&) = delete;
    PendingRequest& operator=(const PendingRequest&) = delete;

    bool IsPending() const { return _wait.has_value(); }

    /// Sends and waits. Errors of the sending go to the caller.
    template <class Send>
    Task<std::optional<Response>> RequestAsync(int32_t timeOutMs, Send send) {
        if (!_wait) {
            send();
            _wait.emplace();
            _wait->timeOut = Timers::Get().After(timeOutMs / 1000.0, [this] { Complete(std::nullopt); });
        }
        return JoinAsync();
    }

    /// What the pending request gives. Only while there is one.
    Task<std::optional<Response>> JoinAsync() const { return _wait->source.GetTask(); }

    /// Does nothing when nobody waits any more.
    void Complete(std::optional<Response> response) {
        if (!_wait) return;
        const TaskSource<std::optional<Response>> source = _wait->source;
        _wait.reset();
        source.SetResult(std::move(response));
    }

private:
    struct Wait {
        TaskSource<std::optional<Response>> source;
        Subscription timeOut;
    };

    std::optional<Wait> _wait;
};
