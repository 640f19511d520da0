#pragma once

#include "framework/values/PacketFields.h"

#include <functional>
#include <unordered_map>

class Session;

/// Who answers which request. A request that can't be read, or that is longer than it should be, throws ReadError.
class RequestHandlers {
public:
    template <Record T>
    void Add(std::function<void(Session& session, const T& request)> handle) {
        _handlers[T::PacketId] = [handle = std::move(handle)](Session& session, Packet& packet) {
            T request;
            ReadPacket(packet, request);
            if (packet.GetBytesLeft() > 0) throw ReadError("bytes are left over");
            handle(session, request);
        };
    }

    /// False when nobody answers this kind.
    bool Handle(Session& session, Packet& packet) const {
        const auto found = _handlers.find(packet.Id);
        if (found == _handlers.end()) return false;
        found->second(session, packet);
        return true;
    }

private:
    std::unordered_map<int16_t, std::function<void(Session&, Packet&)>> _handlers;
};
