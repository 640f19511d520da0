#pragma once

#include "engine/core/TaskQueue.h"

#include <asio/ip/tcp.hpp>

#include <poll.h>

/// For the few files that open sockets.
struct Socket {
    asio::ip::tcp::socket handle;
};

/// Tells a virtual clock that this socket has something which its thread hasn't taken yet: bytes, an end, or, when
/// it listens, a caller. One that connects is watched for POLLOUT instead. The watch goes before the socket does.
inline std::unique_ptr<HopSource> WatchSocket(int socket, short events = POLLIN) {
    return std::make_unique<HopSource>([socket, events] {
        pollfd state{socket, events, 0};
        return poll(&state, 1, 0) > 0;
    });
}
