#pragma once

#include <fmt/format.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// One end of a line that shows and takes bytes as they are, in hexadecimal: "00 04 00 00 00 00".
class RawSocket {
public:
    /// The machine has many addresses of its own; `house` is the last number of the one from which it calls.
    static RawSocket Connect(int port, uint8_t house = 1) {
        RawSocket socket;
        sockaddr_in own = MakeAddress(0);
        own.sin_addr.s_addr = htonl(INADDR_LOOPBACK - 1 + house);
        if (house != 1 && bind(socket._socket, reinterpret_cast<sockaddr*>(&own), sizeof own) != 0) throw std::runtime_error("RawSocket :: no such address");
        sockaddr_in address = MakeAddress(port);
        if (connect(socket._socket, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0) throw std::runtime_error("RawSocket :: nobody listens");
        return socket;
    }
    /// On any free port. A full one takes no more callers: their packets are swallowed.
    static RawSocket Listen(int backlog = 8) {
        RawSocket socket;
        sockaddr_in address = MakeAddress(0);
        if (bind(socket._socket, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0 || listen(socket._socket, backlog) != 0) throw std::runtime_error("RawSocket :: can't listen");
        return socket;
    }
    /// Until one stands at the door: on a busy machine that takes a moment after its call.
    void WaitForCaller() const {
        pollfd door{_socket, POLLIN, 0};
        poll(&door, 1, 5000);
    }
    RawSocket Accept() const { return RawSocket(accept(_socket, nullptr, nullptr)); }

    RawSocket(RawSocket&& other) noexcept : _socket(std::exchange(other._socket, -1)) {}
    ~RawSocket() { Close(); }
    void Close() {
        if (_socket >= 0) close(_socket);
        _socket = -1;
    }

    int GetPort() const {
        sockaddr_in address{};
        socklen_t length = sizeof address;
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &length);
        return ntohs(address.sin_port);
    }

    static std::vector<uint8_t> ToBytes(std::string_view hexadecimal) {
        std::vector<uint8_t> bytes;
        for (size_t i = 0; i + 1 < hexadecimal.size(); i += 3) bytes.push_back(static_cast<uint8_t>(std::stoi(std::string(hexadecimal.substr(i, 2)), nullptr, 16)));
        return bytes;
    }
    void Send(std::string_view hexadecimal) const {
        const std::vector<uint8_t> bytes = ToBytes(hexadecimal);
        send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    }
    /// What has come after a few seconds at most; less, then, than was asked for, or nothing from a line that has ended.
    std::string Receive(size_t count) const {
        std::vector<uint8_t> bytes(count);
        size_t received = 0;
        while (received < count) {
            const ssize_t more = recv(_socket, bytes.data() + received, count - received, 0);
            if (more <= 0) break;
            received += size_t(more);
        }
        bytes.resize(received);
        return fmt::format("{:02X}", fmt::join(bytes, " "));
    }
    bool HasReceived() const {
        uint8_t byte;
        return recv(_socket, &byte, 1, MSG_PEEK | MSG_DONTWAIT) > 0;
    }
    /// Waits for the end of the line.
    bool IsEnded() const {
        uint8_t byte;
        const ssize_t count = recv(_socket, &byte, 1, 0);
        return count == 0 || (count < 0 && errno == ECONNRESET);
    }

private:
    RawSocket() : RawSocket(socket(AF_INET, SOCK_STREAM, 0)) {}
    explicit RawSocket(int socket) : _socket(socket) {
        const timeval patience{5, 0};
        setsockopt(_socket, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    }
    static sockaddr_in MakeAddress(int port) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_port = htons(static_cast<uint16_t>(port));
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        return address;
    }

    int _socket;
};
