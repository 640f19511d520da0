#include "records/protocol/Channel.h"

#include "engine/core/Log.h"
#include "records/protocol/NetworkThread.h"
#include "records/protocol/Socket.h"
#include "records/values/TimeUtils.h"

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

// Whoever asks and asks but takes no answers would fill the memory.
static constexpr size_t MostUnsentBytes = 64 * 1024 * 1024;
// What a waiting frame takes besides its bytes.
static constexpr size_t FrameOverhead = 100;
// Enough for one save to disk to serve what belongs together.
static constexpr int MostPacketsInATurn = 4;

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
    _socket->handle.non_blocking(true, error);
    SetPatience(*_socket);
    _unread = WatchSocket(_socket->handle.native_handle());
    WaitForMessages();
}

// ---- receiving

void Channel::WaitForMessages() {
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
        if (error && error != asio::error::would_block) throw std::system_error(error);
        _protocol.Receive(std::span(buffer).first(count));
    } catch (const std::exception& error) {
        Log::Info(fmt::format("RawChannel :: ReceiveLoop || IOException => {}", error.what()));
        return Close();
    }
    if (_waitForTurn) WaitForTurn();
    else HandleMessages();
}

void Channel::WaitForTurn() {
    _waitForTurn([self = shared_from_this()] { self->HandleMessages(); });
}

void Channel::HandleMessages() {
    // Whoever got a packet may have closed the line.
    if (_isClosed) return;
    try {
        for (int taken = 0;; ++taken) {
            if (_waitForTurn && _unsentBytes > 0) {
                // What lies there unread is no work for now.
                _unread.reset();
                _isPaused = true;
                return;
            }
            if (_waitForTurn && taken == MostPacketsInATurn) return WaitForTurn();
            std::optional<Packet> packet = _protocol.Next();
            if (!packet) return WaitForMessages();
            _lastReceived = TimeUtils::Now();
            _onMessage(*packet);
            if (_isClosed) return;
        }
    } catch (const std::exception& error) {
        Log::Info(fmt::format("RawChannel :: ReceiveLoop || Exception => {}", error.what()));
        Close();
    }
}

void Channel::GoOnReceiving() {
    if (!_socket || !std::exchange(_isPaused, false)) return;
    _unread = WatchSocket(_socket->handle.native_handle());
    WaitForTurn();
}

// ---- sending

void Channel::SendFrame(std::vector<uint8_t> bytes) {
    _unsentBytes += bytes.size() + FrameOverhead;
    _thread.Post([self = shared_from_this(), frame = Frame{std::move(bytes), std::make_shared<PendingWork>()}]() mutable {
        self->_frames.push_back(std::move(frame));
        if (self->_frames.size() == 1) self->WriteFrames();
        else if (self->_unsentBytes > MostUnsentBytes) self->Close();
    });
}

void Channel::WriteFrames() {
    while (!_frames.empty()) {
        const std::vector<uint8_t>& bytes = _frames.front().bytes;
        std::error_code error = asio::error::not_connected;
        if (_socket) _written += _socket->handle.write_some(asio::buffer(bytes) + _written, error);
        if (error == asio::error::would_block) return WaitForRoom();
        if (error) return DropFrames(error.message());
        if (_written < bytes.size()) continue;
        _unsentBytes -= bytes.size() + FrameOverhead;
        _frames.pop_front();
        _written = 0;
        _lastSent = TimeUtils::Now();
    }
    if (_unsentBytes == 0) GoOnReceiving();
}

void Channel::WaitForRoom() {
    _socket->handle.async_wait(asio::ip::tcp::socket::wait_write, [self = shared_from_this()](std::error_code) { self->WriteFrames(); });
}

// A line that has failed once takes nothing more.
void Channel::DropFrames(const std::string& error) {
    Log::Error(fmt::format("TcpSocket :: ProcessSendDataQueueAsync :: Exception: {} // SendPacketQueue Count: {}", error, _frames.size() - 1));
    for (const Frame& frame : _frames) _unsentBytes -= frame.bytes.size() + FrameOverhead;
    _frames.clear();
    _written = 0;
    // There it learns how the line has ended.
    GoOnReceiving();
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
