#pragma once

#include "framework/values/PacketFields.h"

#include <functional>
#include <unordered_map>

class Session;

/// Who answers which request. A request that can't be read, or that is longer than it should be, throws ReadError.
class RequestHandlers {
public:
    using Answer = std::function<void(Session& session, Packet& packet)>;

    template <Record T>
    void Add(std::function<void(Session& session, const T& request)> answer) {
        Add(T::PacketId, [answer = std::move(answer)](Session& session, Packet& packet) {
            T request;
            ReadPacket(packet, request);
            if (packet.GetBytesLeft() > 0) throw ReadError("bytes are left over");
            answer(session, request);
        });
    }
    /// For what is read in another way, such as changes of the state.
    void Add(int16_t id, Answer answer) { _answers[id] = std::move(answer); }

    /// False when nobody answers this kind.
    bool Handle(Session& session, Packet& packet) const {
        const auto found = _answers.find(packet.Id);
        if (found == _answers.end()) return false;
        found->second(session, packet);
        return true;
    }

private:
    std::unordered_map<int16_t, Answer> _answers;
};
