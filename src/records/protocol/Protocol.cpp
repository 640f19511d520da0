/*
 * Turns packets into frames and cuts incoming bytes back into packets. Receive appends what
 * arrived to _received, and Next takes one frame from _readOffset on, so callers repeat Next until
 * it gives none. Consumed bytes stay in the buffer until the following Receive, or until Next has
 * moved past MostBytesKept.
 */
#include "records/protocol/Protocol.h"

#include <fmt/format.h>

// What one long packet took is needed elsewhere: a server has hundreds of lines.
static constexpr size_t MostBytesKept = 64 * 1024;

template <class T>
static T ReadBigEndian(const uint8_t* bytes) {
    uint32_t value = 0;
    // Bytes 00 00 01 02 give 1 * 256 + 2 = 258. For an int16_t, FF FF gives 65535, which the cast
    // turns into -1.
    for (size_t i = 0; i < sizeof(T); ++i) value = value << 8 | bytes[i];
    return static_cast<T>(value);
}

template <class T>
static void WriteBigEndian(uint8_t* bytes, T value) {
    for (size_t i = 0; i < sizeof(T); ++i) bytes[i] = static_cast<uint8_t>(value >> (8 * (sizeof(T) - 1 - i)));
}

std::vector<uint8_t> Protocol::ToFrame(const Packet& packet) {
    const std::vector<uint8_t>& body = packet.GetBuffer();
    if (body.size() > size_t(MaxBodyLength)) throw std::length_error(fmt::format("Protocol :: packet {} is too long", packet.Id));
    std::vector<uint8_t> frame;
    frame.reserve(HeaderLength + body.size());
    frame.resize(HeaderLength);
    WriteBigEndian(frame.data(), packet.Id);
    WriteBigEndian(frame.data() + 2, static_cast<int32_t>(body.size()));
    frame.insert(frame.end(), body.begin(), body.end());
    return frame;
}

void Protocol::Receive(std::span<const uint8_t> bytes) {
    _received.erase(_received.begin(), _received.begin() + static_cast<ptrdiff_t>(_readOffset));
    _readOffset = 0;
    _received.insert(_received.end(), bytes.begin(), bytes.end());
}

std::optional<Packet> Protocol::Next() {
    const std::span<const uint8_t> unread = std::span(_received).subspan(_readOffset);
    if (unread.size() < HeaderLength) return std::nullopt;
    const auto id = ReadBigEndian<int16_t>(unread.data());
    const auto length = ReadBigEndian<int32_t>(unread.data() + 2);
    if (length < 0 || length > _maxBodyLength) throw ReadError(fmt::format("Protocol :: packet {} can't have {} bytes", id, length));
    // _readOffset hasn't moved, so the same header is read again once more bytes have come.
    if (unread.size() < HeaderLength + size_t(length)) return std::nullopt;
    Packet packet(id);
    packet.SetBuffer(unread.subspan(HeaderLength, size_t(length)), size_t(length));
    _readOffset += HeaderLength + size_t(length);
    if (_readOffset > MostBytesKept) {
        // Erasing would keep the capacity; a new vector holds just the rest. A body of 70000 bytes
        // moves the offset to 70006, beyond 65536. The span unread refers to the old storage and
        // mustn't be used after this.
        _received = std::vector(_received.begin() + static_cast<ptrdiff_t>(_readOffset), _received.end());
        _readOffset = 0;
    }
    return packet;
}
