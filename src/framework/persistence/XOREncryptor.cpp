/*
 * Scrambles text by XOR of its UTF-16 units with a repeating key, and carries the result as bytes
 * in the manner of UTF-8. The same operation with the same key undoes it, which works only as long
 * as the two converters give back every unit unchanged.
 */
#include "framework/persistence/XOREncryptor.h"

#include <stdexcept>

// The scrambled text is any sequence of 16-bit units. A half of a surrogate pair that stands alone has no UTF-8,
// but gets three bytes here all the same, so that nothing is lost on the way through a file.

static std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    for (size_t i = 0; i < text.size();) {
        // Past the end it reads 0, so a sequence cut short stays within the text.
        const auto byte = [&](size_t at) { return at < text.size() ? static_cast<uint8_t>(text[at]) : 0u; };
        const uint32_t first = byte(i);
        const size_t length = first < 0x80 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
        // The shift leaves the payload bits of the first byte: E2 82 AC has length 3, E2 & 0F
        // gives 2, and the loop makes 82 and then 20AC of it.
        uint32_t point = length == 1 ? first : first & (0x7Fu >> length);
        for (size_t k = 1; k < length; ++k) point = point << 6 | (byte(i + k) & 0x3F);
        // 1F600 becomes D83D and DE00.
        if (point >= 0x10000) {
            units += static_cast<char16_t>(0xD800 + ((point - 0x10000) >> 10 & 0x3FF));
            units += static_cast<char16_t>(0xDC00 + (point & 0x3FF));
        } else {
            units += static_cast<char16_t>(point);
        }
        i += length;
    }
    return units;
}

static std::string ToUtf8(const std::u16string& units) {
    std::string text;
    const auto add = [&](uint32_t byte) { text += static_cast<char>(byte); };
    for (size_t i = 0; i < units.size(); ++i) {
        uint32_t point = units[i];
        // A high half without a low one after it isn't a pair and takes the three-byte branch
        // below.
        const bool isPair = (point & 0xFC00) == 0xD800 && i + 1 < units.size() && (units[i + 1] & 0xFC00) == 0xDC00;
        if (isPair) point = 0x10000 + ((point & 0x3FF) << 10) + (units[++i] & 0x3FF);
        if (point < 0x80) {
            add(point);
        } else if (point < 0x800) {
            add(0xC0 | point >> 6);
            add(0x80 | (point & 0x3F));
        } else if (point < 0x10000) {
            add(0xE0 | point >> 12);
            add(0x80 | (point >> 6 & 0x3F));
            add(0x80 | (point & 0x3F));
        } else {
            add(0xF0 | point >> 18);
            add(0x80 | (point >> 12 & 0x3F));
            add(0x80 | (point >> 6 & 0x3F));
            add(0x80 | (point & 0x3F));
        }
    }
    return text;
}

XOREncryptor::XOREncryptor(std::string_view key) : _key(ToUtf16(key)) {
    // Encrypt takes the index modulo the key's length, which must not be zero.
    if (_key.empty()) throw std::invalid_argument("XOREncryptor :: the key is empty");
}

std::string XOREncryptor::Encrypt(std::string_view data) const {
    std::u16string units = ToUtf16(data);
    // 0x41 with the key unit 0x4B gives 0x0A, and 0x0A with 0x4B gives 0x41 again.
    for (size_t i = 0; i < units.size(); ++i) units[i] ^= _key[i % _key.size()];
    return ToUtf8(units);
}
