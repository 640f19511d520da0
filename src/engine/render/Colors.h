#pragma once

#include "engine/core/Math.h"

#include <bit>
#include <cstdint>

// Arithmetic on colours: as four bytes, and as the 32 bits of a pixel, red lowest.

inline uint8_t Multiply(uint8_t a, uint8_t b) { return uint8_t((a * b + 127) / 255); }

inline Color Multiply(Color a, Color b) { return {Multiply(a.r, b.r), Multiply(a.g, b.g), Multiply(a.b, b.b), Multiply(a.a, b.a)}; }

/// Everything that is drawn goes through here: red and blue at once, then green.
inline uint32_t MultiplyByAlpha(uint32_t pixel) {
    constexpr uint32_t RedBlue = 0x00FF00FF;
    const uint32_t alpha = pixel >> 24;
    uint32_t redBlue = (pixel & RedBlue) * alpha + 0x00800080;
    redBlue = ((redBlue + ((redBlue >> 8) & RedBlue)) >> 8) & RedBlue;
    uint32_t green = ((pixel >> 8) & 255) * alpha + 128;
    green = (green + (green >> 8)) & 0xFF00;
    return alpha << 24 | redBlue | green;
}

inline Color MultiplyByAlpha(Color color) { return std::bit_cast<Color>(MultiplyByAlpha(std::bit_cast<uint32_t>(color))); }
