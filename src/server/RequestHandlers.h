#pragma once

#include "server/Session.h"

#include <unordered_map>

/// Who answers which request, and what happens when he fails. A request that can't be read, or that is longer than it
/// should be, throws ReadError.
class RequestHandlers {
public:
    using Answer = std::function<void(Session& session, Packet& packet)>;
    using Failure = std::function<void(Session& session)>;

    struct Handler {
        Answer answer;
        Failure fail;
    };

    template <Record T>
    void Add(std::function<void(Session& session, const T& request)> answer, Failure fail = Ignore) {
        Add(T::PacketId, [answer = std::move(answer)](Session& session, Packet& packet) {
            T request;
            ReadPacket(packet, request);
            RequireEnd(packet);
            answer(session, request);
        }, std::move(fail));
    }
    /// For what is read in another way, such as changes of the state.
    void Add(int16_t id, Answer answer, Failure fail = Ignore) { _handlers[id] = {std::move(answer), std::move(fail)}; }

    // What the client is told when the server can't do what it should.

    static void Ignore(Session&) {}
    static void Close(Session& session) { session.Close(); }
    template <Record T>
    static Failure Send(T response) {
        return [response = std::move(response)](Session& session) { session.Send(response); };
    }

    static void RequireEnd(const Packet& packet) {
        if (packet.GetBytesLeft() > 0) throw ReadError("bytes are left over");
    }

    /// None when nobody answers this kind.
    const Handler* Find(int16_t id) const {
        const auto found = _handlers.find(id);
        return found == _handlers.end() ? nullptr : &found->second;
    }

private:
    std::unordered_map<int16_t, Handler> _handlers;
};
