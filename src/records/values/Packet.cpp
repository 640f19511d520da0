/*
 * Copies buffers, reads and writes texts with their counts, and repairs broken UTF-8. ReadString
 * and ReadCount compare a count with the bytes that are left before they use it, and refuse a bad
 * one with ReadError. Texts pass through ToValidUtf8 on reading only; Write stores their bytes as
 * they are.
 */
#include "records/values/Packet.h"

#include <algorithm>
#include <limits>

void Packet::SetBuffer(std::span<const uint8_t> data, size_t length) {
    std::vector<uint8_t> buffer(data.size());
    std::copy_n(data.begin(), std::min(length, data.size()), buffer.begin());
    SetBuffer(std::move(buffer));
}

void Packet::Write(std::string_view text) {
    if (text.size() > size_t(std::numeric_limits<int16_t>::max())) throw std::length_error("Packet::Write :: the text is too long");
    Write(static_cast<int16_t>(text.size()));
    _buffer.insert(_buffer.end(), text.begin(), text.end());
}

std::string Packet::ReadString() {
    const int16_t count = ReadShort();
    if (count < 0 || size_t(count) > GetBytesLeft()) RefuseShort();
    const std::string_view text(reinterpret_cast<const char*>(_buffer.data()) + _readOffset, size_t(count));
    _readOffset += size_t(count);
    std::string valid = ToValidUtf8(text);
    // Replacing broken bytes makes a text longer. What is read and kept has to be writable again.
    if (valid.size() > size_t(std::numeric_limits<int16_t>::max())) throw ReadError("Packet :: the text is too long");
    return valid;
}

size_t Packet::ReadCount(size_t leastBytes) {
    const int32_t count = ReadInt();
    if (count < 0) throw ReadError("Packet :: negative count");
    CheckCount(size_t(count), leastBytes);
    return size_t(count);
}

void Packet::CheckCount(size_t count, size_t leastBytes) const {
    // Dividing the bytes that are left can't overflow, as multiplying the count could. With 10
    // bytes left and leastBytes 4, a count of 2 passes and 3 throws. A leastBytes of 0 is taken as
    // 1.
    if (count > GetBytesLeft() / std::max<size_t>(leastBytes, 1)) throw ReadError("Packet :: the count is larger than what follows");
}

void Packet::RefuseShort() { throw ReadError("Packet :: read past the end"); }

// The length of the valid sequence at the start of the text, or 0.
static size_t SequenceLength(std::string_view text) {
    // Past the end this gives 0, which is no continuation byte, so a sequence cut off by the end
    // counts as broken.
    const auto byte = [&](size_t i) { return i < text.size() ? static_cast<uint8_t>(text[i]) : uint8_t(0); };
    const auto follows = [&](size_t i) { return (byte(i) & 0xC0) == 0x80; };
    const uint8_t first = byte(0);
    if (first < 0x80) return 1;
    if (first >= 0xC2 && first <= 0xDF) return follows(1) ? 2 : 0;
    if (first >= 0xE0 && first <= 0xEF) {
        // After E0 a lower second byte would be an overlong form; after ED a higher one would be a
        // surrogate.
        if (first == 0xE0 && byte(1) < 0xA0) return 0;
        if (first == 0xED && byte(1) >= 0xA0) return 0;
        return follows(1) && follows(2) ? 3 : 0;
    }
    if (first >= 0xF0 && first <= 0xF4) {
        // Likewise F0 has overlong forms below 90, and F4 passes U+10FFFF from 90 on.
        if (first == 0xF0 && byte(1) < 0x90) return 0;
        if (first == 0xF4 && byte(1) >= 0x90) return 0;
        return follows(1) && follows(2) && follows(3) ? 4 : 0;
    }
    return 0;
}

std::string ToValidUtf8(std::string_view text) {
    // Most texts are plain ASCII.
    if (std::ranges::all_of(text, [](char c) { return static_cast<uint8_t>(c) < 0x80; })) return std::string(text);
    std::string valid;
    valid.reserve(text.size());
    while (!text.empty()) {
        const size_t length = SequenceLength(text);
        if (length) valid.append(text.substr(0, length));
        else valid.append("\xEF\xBF\xBD");
        // Only one byte is dropped after a failure, so that a valid character right behind it
        // survives: C3 41 becomes U+FFFD and "A".
        text.remove_prefix(std::max<size_t>(length, 1));
    }
    return valid;
}
