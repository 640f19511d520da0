#pragma once

#include "records/values/Packet.h"

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

/// How packets follow each other on the line. Each is a frame: the packet's id (int16) and the length of its body
/// (int32), both big-endian, then the body.
class Protocol {
public:
    static constexpr size_t HeaderLength = 6;
    /// The largest real bodies are a few hundred kilobytes.
    static constexpr int32_t MaxBodyLength = 16 * 1024 * 1024;

    static std::vector<uint8_t> ToFrame(const Packet& packet);

    /// What the other end may send, when that is less.
    void SetMaxBodyLength(int32_t length) { _maxBodyLength = length; }

    /// Takes what has arrived, in whatever pieces.
    void Receive(std::span<const uint8_t> bytes);
    /// The next whole packet; none until more has arrived. Throws ReadError for a length that can't be right: from
    /// there on nothing can be read any more.
    std::optional<Packet> Next();

private:
    std::vector<uint8_t> _received;
    size_t _readOffset = 0;
    int32_t _maxBodyLength = MaxBodyLength;
};
