/*
 * Holds one piece of pending work while answers are owed, and lets go of it a second after the
 * last expectation at the latest.
 */
#include "net/AwaitedResponses.h"

static constexpr std::chrono::milliseconds Patience(1000);

void AwaitedResponses::Expect(int16_t id) {
    _ids.insert(id);
    if (!_pending) _pending = std::make_unique<PendingWork>();
    // A wait still running is cancelled by the new time; its handler gets an error and clears
    // nothing.
    _patience.expires_after(Patience);
    _patience.async_wait([self = shared_from_this()](std::error_code error) {
        if (!error) self->Clear();
    });
}

void AwaitedResponses::HandleReceived(int16_t id) {
    // Erases one entry alone: an id expected twice has to arrive twice.
    if (const auto found = _ids.find(id); found != _ids.end()) _ids.erase(found);
    if (_ids.empty()) Clear();
}

void AwaitedResponses::Clear() {
    _ids.clear();
    _pending.reset();
    _patience.cancel();
}
