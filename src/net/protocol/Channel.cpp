/*
 * Runs one connection over a non-blocking socket. Attach takes the socket and starts waiting for
 * bytes; what arrives goes through _protocol, and each finished packet is given to _onMessage.
 * Frames to send are handed to _thread and wait in _frames, where the front one is written in as
 * many pieces as the socket needs. Close works only once and leaves the teardown to CloseNow, also
 * by way of _thread. The channel must be owned by a shared_ptr, since waits and posted work keep
 * it alive through shared_from_this.
 */
#include "net/protocol/Channel.h"

#include "engine/core/Log.h"
#include "framework/values/TimeUtils.h"
#include "net/protocol/NetworkThread.h"
#include "net/protocol/Socket.h"

#include <asio/buffer.hpp>
#include <fmt/format.h>
#include <netinet/tcp.h>

#include <array>

// How long what was sent may stay without a sign from the other end's system. Left to itself, the network gives up only
// after a quarter of an hour, during which the player would save nothing.
static void SetPatience(Socket& socket) {
#ifdef TCP_USER_TIMEOUT
    const unsigned int milliseconds = 30'000;
    setsockopt(socket.handle.native_handle(), IPPROTO_TCP, TCP_USER_TIMEOUT, &milliseconds, sizeof milliseconds);
#endif
}

Channel::Channel(NetworkThread& thread) : _thread(thread) {}
Channel::~Channel() = default;

void Channel::Attach(std::unique_ptr<Socket> socket) {
    if (_isClosed) return;
    _socket = std::move(socket);
    std::error_code error;
    const asio::ip::tcp::endpoint endPoint = _socket->handle.remote_endpoint(error);
    _endPoint = fmt::format("{}:{}", endPoint.address().to_string(), endPoint.port());
    Log::Info("Channel :: Attach :: RemoteEndPoint: " + _endPoint);
    _socket->handle.set_option(asio::ip::tcp::no_delay(true), error);
    // The read and write code relies on would_block to know when to wait; on a blocking socket
    // those calls would hold up the thread instead.
    _socket->handle.non_blocking(true, error);
    SetPatience(*_socket);
    _unread = WatchSocket(_socket->handle.native_handle());
    WaitForMessages();
}

// ---- receiving

void Channel::WaitForMessages() {
    // Fires once, so ReceiveMessages has to ask again after each read. An error, or a socket
    // already gone, ends the chain.
    _socket->handle.async_wait(asio::ip::tcp::socket::wait_read, [self = shared_from_this()](std::error_code error) {
        const PendingHop hop;
        if (!error && self->_socket) self->ReceiveMessages();
    });
}

void Channel::ReceiveMessages() {
    static thread_local std::array<uint8_t, 64 * 1024> buffer;
    try {
        std::error_code error;
        const size_t count = _socket->handle.read_some(asio::buffer(buffer), error);
        if (error == asio::error::eof) throw std::runtime_error("Socket Closed");
        // would_block comes with a count of 0: nothing is added, and the wait starts anew.
        if (error && error != asio::error::would_block) throw std::system_error(error);
        _protocol.Receive(std::span(buffer).first(count));
        while (std::optional<Packet> packet = _protocol.Next()) {
            _lastReceived = TimeUtils::Now();
            _onMessage(*packet);
            // Whoever got the packet may have closed the line.
            if (!_socket) return;
        }
        WaitForMessages();
    } catch (const std::system_error& error) {
        Log::Info(fmt::format("RawChannel :: ReceiveLoop || IOException => {}", error.what()));
        Close();
    } catch (const std::exception& error) {
        Log::Info(fmt::format("RawChannel :: ReceiveLoop || Exception => {}", error.what()));
        Close();
    }
}

// ---- sending

void Channel::SendFrame(std::vector<uint8_t> bytes) {
    _thread.Post([self = shared_from_this(), frame = Frame{std::move(bytes), std::make_shared<PendingWork>()}]() mutable {
        self->_frames.push_back(std::move(frame));
        // With more than one frame queued, a write is already waiting for room and will reach this
        // one in its turn.
        if (self->_frames.size() == 1) self->WriteFrames();
    });
}

void Channel::WriteFrames() {
    while (!_frames.empty()) {
        if (!_socket) {
            EndFrame("the connection is closed");
            continue;
        }
        const std::vector<uint8_t>& bytes = _frames.front().bytes;
        std::error_code error;
        // Continues where the last piece ended: if 600 of 1000 bytes fit, _written is 600 and the
        // next call starts at byte 600.
        _written += _socket->handle.write_some(asio::buffer(bytes) + _written, error);
        if (error == asio::error::would_block) return WaitForRoom();
        // EndFrame destroys the frame, so `bytes` must not be touched after it.
        if (error || _written == bytes.size()) EndFrame(error ? error.message() : "");
    }
}

void Channel::WaitForRoom() {
    // The error is ignored on purpose of the loop: if the socket was closed meanwhile, WriteFrames
    // must still run to empty the queue.
    _socket->handle.async_wait(asio::ip::tcp::socket::wait_write, [self = shared_from_this()](std::error_code) { self->WriteFrames(); });
}

void Channel::EndFrame(const std::string& error) {
    _frames.pop_front();
    _written = 0;
    if (error.empty()) _lastSent = TimeUtils::Now();
    else Log::Error(fmt::format("TcpSocket :: ProcessSendDataQueueAsync :: Exception: {} // SendPacketQueue Count: {}", error, _frames.size()));
}

// ---- closing

void Channel::Close() {
    if (_isClosed.exchange(true)) return;
    _thread.Post([self = shared_from_this()] { self->CloseNow(); });
}

void Channel::CloseNow() {
    _unread.reset();
    if (_socket) {
        std::error_code error;
        _socket->handle.shutdown(asio::ip::tcp::socket::shutdown_both, error);
    }
    _socket.reset();
    if (_onClosed) _onClosed();
}
