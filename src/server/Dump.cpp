/*
 * Reads a whole file into memory, decodes it as one state and prints that as JSON. Both kinds of
 * failure go to the error stream and give 1, and nothing reaches the output before every byte has
 * been used up.
 */
#include "server/Dump.h"

#include "engine/core/JsonFields.h"
#include "records/state/GameState.h"
#include "records/values/PacketFields.h"

#include <fstream>
#include <iterator>
#include <ostream>

int Dump(const std::string& file, std::ostream& output, std::ostream& errors) {
    std::ifstream stream(file, std::ios::binary);
    std::vector<uint8_t> bytes;
    try {
        // A folder can be opened too, but not read.
        bytes.assign(std::istreambuf_iterator<char>(stream), {});
    } catch (const std::ios_base::failure&) {
        // The iterators read the buffer directly and leave the stream's flags alone, so the flag
        // is set by hand for the check below.
        stream.setstate(std::ios::failbit);
    }
    if (!stream) {
        errors << file << ": can't be read\n";
        return 1;
    }

    // Taken before the move empties the vector. With 100 bytes and 40 left, the damage is reported
    // at byte 60.
    const size_t size = bytes.size();
    Packet packet;
    packet.SetBuffer(std::move(bytes));
    NewModels::VT_GameState state;
    try {
        ReadPacket(packet, state);
        if (packet.GetBytesLeft() > 0) throw ReadError("the state ends here, the file doesn't");
    } catch (const ReadError& error) {
        errors << file << ": damaged at byte " << size - packet.GetBytesLeft() << " of " << size << ": " << error.what() << '\n';
        return 1;
    }
    output << ToJson(state, 2) << '\n';
    return 0;
}
