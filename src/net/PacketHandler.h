#pragma once

#include "records/values/Packet.h"

#include <functional>
#include <unordered_map>

class Channel;

/// Says who reads which kind of packet. It is filled while the game starts, before the first connect; after that
/// only the network thread uses it.
class PacketHandler {
public:
    using PacketHandlerDel = std::function<void(Packet& packet, Channel& channel)>;

    /// The first handler of an id stays.
    void Register(int16_t id, PacketHandlerDel handler) { _headerToHandler.try_emplace(id, std::move(handler)); }
    /// Drops a packet that nobody reads. One that fails its reader is logged, and the next one has its turn.
    void HandlePacket(Packet& packet, Channel& channel) const;

private:
    std::unordered_map<int16_t, PacketHandlerDel> _headerToHandler;
};
