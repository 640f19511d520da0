/*
 * Looks up a packet's reader by id and runs it on the calling thread, stopping its standard
 * exceptions here so that they don't reach the caller.
 */
#include "net/PacketHandler.h"

#include "engine/core/Log.h"

#include <fmt/format.h>

void PacketHandler::HandlePacket(Packet& packet, Channel& channel) const {
    const auto found = _headerToHandler.find(packet.Id);
    if (found == _headerToHandler.end()) return;
    try {
        found->second(packet, channel);
    } catch (const std::exception& error) {
        Log::Info(fmt::format("ProcessReceivedDataQueueAsync :: exception: {}", error.what()));
    }
}
