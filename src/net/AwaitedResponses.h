#pragma once

#include "engine/core/TaskQueue.h"

#include <asio/steady_timer.hpp>

#include <cstdint>
#include <memory>
#include <set>

/// What a server in another program owes. A virtual clock waits for it, so that an answer comes as early as a player
/// would see it; but only for a moment, since the server may stay silent. Lives on the network thread.
class AwaitedResponses : public std::enable_shared_from_this<AwaitedResponses> {
public:
    explicit AwaitedResponses(asio::io_context& context) : _patience(context) {}

    void Expect(int16_t id);
    void HandleReceived(int16_t id);
    void Clear();

private:
    std::multiset<int16_t> _ids;
    std::unique_ptr<PendingWork> _pending;
    asio::steady_timer _patience;
};
