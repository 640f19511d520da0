#pragma once

#include "records/protocol/Protocol.h"
#include "records/values/DateTime.h"

#include <atomic>
#include <deque>
#include <functional>
#include <memory>
#include <string>

class NetworkThread;
class HopSource;
class PendingWork;
class User;
/// A connected socket, as whoever connected or accepted it hands it over; see Socket.h.
struct Socket;

/// One connection, at either end of the line: it hands on every packet that arrives, in order, writes what is to be
/// sent, and tells once that it is closed. Both callbacks are set before it gets its socket, and run on the network
/// thread.
class Channel : public std::enable_shared_from_this<Channel> {
public:
    explicit Channel(NetworkThread& thread);
    ~Channel();

    void OnMessage(std::function<void(Packet& packet)> callback) { _onMessage = std::move(callback); }
    void OnClosed(std::function<void()> callback) { _onClosed = std::move(callback); }

    /// The longest message that the other end may send. A longer one ends the line.
    void SetMaxBodyLength(int32_t length) { _protocol.SetMaxBodyLength(length); }

    /// For the end that answers: a few packets are taken, then all others have their turn, and none is while something
    /// still waits to be sent. Both ends mustn't do so, or each could wait for the other. `wait` gets each turn, and runs
    /// it later on the network thread.
    void TakeTurns(std::function<void(std::function<void()> turn)> wait) { _waitForTurn = std::move(wait); }

    /// On the network thread. From here on packets arrive.
    void Attach(std::unique_ptr<Socket> socket);

    /// These may be called from any thread. A packet that can't be sent is logged and lost.
    void SendAsync(const Packet& packet) { SendFrame(Protocol::ToFrame(packet)); }
    void SendFrame(std::vector<uint8_t> frame);
    void Close();

    bool IsClosed() const { return _isClosed; }
    const std::string& GetEndPoint() const { return _endPoint; }
    /// Whose line it is.
    void SetUser(User* user) { _user = user; }
    User* GetUser() const { return _user; }
    DateTime GetLastSent() const { return _lastSent; }
    DateTime GetLastReceived() const { return _lastReceived; }

private:
    struct Frame {
        std::vector<uint8_t> bytes;
        std::shared_ptr<PendingWork> pending;
    };

    void WaitForMessages();
    void ReceiveMessages();
    void HandleMessages();
    void WaitForTurn();
    void GoOnReceiving();
    void WriteFrames();
    void WaitForRoom();
    void DropFrames(const std::string& error);
    void CloseNow();

    NetworkThread& _thread;
    std::function<void(Packet&)> _onMessage;
    std::function<void()> _onClosed;

    Protocol _protocol;
    std::function<void(std::function<void()>)> _waitForTurn;
    /// Until all is sent.
    bool _isPaused = false;
    std::unique_ptr<Socket> _socket;
    std::unique_ptr<HopSource> _unread;
    std::deque<Frame> _frames;
    std::atomic<size_t> _unsentBytes = 0;
    /// Of the first frame.
    size_t _written = 0;

    std::string _endPoint;
    User* _user = nullptr;
    std::atomic<bool> _isClosed = false;
    std::atomic<DateTime> _lastSent{};
    std::atomic<DateTime> _lastReceived{};
};
