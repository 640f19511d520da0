#pragma once

#include "engine/core/TaskQueue.h"

#include <memory>
#include <thread>

namespace asio {
class io_context;
}

/// The thread on which one end of the line serves its sockets. Tasks that begin on it go on there too.
class NetworkThread {
public:
    NetworkThread();
    ~NetworkThread();
    NetworkThread(const NetworkThread&) = delete;
    NetworkThread& operator=(const NetworkThread&) = delete;

    /// May be called from any thread. The work runs later, in order.
    void Post(std::function<void()> work) { _queue->Post(std::move(work)); }
    /// Waits for what is running and drops the rest. Whoever has sockets here calls this before they go.
    void Stop();

    asio::io_context& GetContext() const { return *_context; }

private:
    std::shared_ptr<asio::io_context> _context;
    std::shared_ptr<TaskQueue> _queue;
    std::thread _thread;
};
