/*
 * Runs one asio context on a thread of its own and feeds it through a task queue. The constructor
 * makes that queue the current one on the thread before serving, and Stop ends the loop and joins.
 */
#include "records/protocol/NetworkThread.h"

#include "engine/core/Log.h"

#include <asio/executor_work_guard.hpp>
#include <asio/io_context.hpp>
#include <asio/post.hpp>

namespace {

class ContextQueue final : public TaskQueue {
public:
    explicit ContextQueue(std::weak_ptr<asio::io_context> context) : _context(std::move(context)) {}

    void Post(std::function<void()> work) override {
        const std::shared_ptr<asio::io_context> context = _context.lock();
        if (!context) return;
        asio::post(*context, [work = std::move(work), pending = std::make_unique<PendingHop>()] { work(); });
    }

private:
    /// Tasks may hold the queue for longer than the thread lives.
    std::weak_ptr<asio::io_context> _context;
};

}

static void Serve(asio::io_context& context) {
    // Without the guard, run() would return as soon as no work is left.
    const auto guard = asio::make_work_guard(context);
    // An exception from a piece of work leaves run(), so it is entered again for the work behind
    // it, until the context is stopped.
    while (!context.stopped()) {
        try {
            context.run();
        } catch (...) {
            Log::CaughtError("NetworkThread");
        }
    }
}

NetworkThread::NetworkThread() : _context(std::make_shared<asio::io_context>(1)), _queue(std::make_shared<ContextQueue>(_context)) {
    _thread = std::thread([this] {
        TaskQueue::SetCurrent(_queue);
        Serve(*_context);
        TaskQueue::SetCurrent(nullptr);
    });
}

NetworkThread::~NetworkThread() { Stop(); }

void NetworkThread::Stop() {
    _context->stop();
    if (_thread.joinable()) _thread.join();
}
