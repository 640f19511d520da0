#pragma once

#include "engine/core/Fields.h"

#include <algorithm>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

/// The body of one message between client and server, and the byte form of everything that is stored there.
/// Numbers are little-endian; a text is an int16 count and its UTF-8 bytes. A read that would run past the end
/// throws ReadError and leaves the position (a text's count stays consumed).
class Packet {
public:
    explicit Packet(int16_t id = 0) : Id(id) {}

    const int16_t Id;

    const std::vector<uint8_t>& GetBuffer() const { return _buffer; }
    /// The buffer becomes as long as `data`; its first `length` bytes are copied, the others are zero.
    void SetBuffer(std::span<const uint8_t> data, size_t length);
    void SetBuffer(std::vector<uint8_t> data) {
        _buffer = std::move(data);
        _readOffset = std::min(_readOffset, _buffer.size());
    }

    void Write(std::span<const uint8_t> data) { _buffer.insert(_buffer.end(), data.begin(), data.end()); }
    void Write(uint8_t value) { _buffer.push_back(value); }
    void Write(bool value) { _buffer.push_back(value ? 1 : 0); }
    void Write(int16_t value) { Append(value); }
    void Write(int32_t value) { Append(value); }
    void Write(uint32_t value) { Append(value); }
    void Write(int64_t value) { Append(value); }
    void Write(float value) { Append(value); }
    void Write(double value) { Append(value); }
    /// Throws std::length_error for a text of more than 32767 bytes: the peer would read a wrong count.
    void Write(std::string_view text);
    void Write(const char* text) { Write(std::string_view(text)); }

    bool ReadBool() { return Take<uint8_t>() != 0; }
    uint8_t ReadByte() { return Take<uint8_t>(); }
    int16_t ReadShort() { return Take<int16_t>(); }
    int32_t ReadInt() { return Take<int32_t>(); }
    uint32_t ReadUInt() { return Take<uint32_t>(); }
    int64_t ReadLong() { return Take<int64_t>(); }
    float ReadFloat() { return Take<float>(); }
    double ReadDouble() { return Take<double>(); }
    /// Bytes that are no UTF-8 come out as U+FFFD.
    std::string ReadString();

    /// An int32 count of elements that take at least `leastBytes` each. Throws when it is negative or when the
    /// rest of the packet can't hold so many.
    size_t ReadCount(size_t leastBytes);
    /// Throws unless the rest of the packet can hold `count` elements.
    void CheckCount(size_t count, size_t leastBytes) const;
    size_t GetBytesLeft() const { return _buffer.size() - _readOffset; }

private:
    template <class T>
    void Append(T value) {
        const size_t at = _buffer.size();
        // Growing is rare, and would make every write longer.
        if (_buffer.capacity() - at < sizeof value) return GrowAndAppend(value);
        _buffer.resize(at + sizeof value);
        __builtin_memcpy(_buffer.data() + at, &value, sizeof value);
    }
    template <class T>
    T Take() {
        if (GetBytesLeft() < sizeof(T)) RefuseShort();
        T value;
        __builtin_memcpy(&value, _buffer.data() + _readOffset, sizeof value);
        _readOffset += sizeof value;
        return value;
    }
    template <class T>
    [[gnu::noinline]] void GrowAndAppend(T value) {
        _buffer.reserve(std::max<size_t>(64, 2 * _buffer.capacity()));
        Append(value);
    }
    [[noreturn]] static void RefuseShort();

    std::vector<uint8_t> _buffer;
    size_t _readOffset = 0;
};

static_assert(__BYTE_ORDER__ == __ORDER_LITTLE_ENDIAN__, "Packets are written as the machine keeps its numbers");

/// Replaces each byte sequence that is no UTF-8 by U+FFFD.
std::string ToValidUtf8(std::string_view text);
