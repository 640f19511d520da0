#pragma once

#include "engine/render/DrawList.h"

#include <bit>

// How the parts of DrawList work out colours.

inline uint8_t Multiply(uint8_t a, uint8_t b) { return uint8_t((a * b + 127) / 255); }

inline Color Multiply(Color a, Color b) { return {Multiply(a.r, b.r), Multiply(a.g, b.g), Multiply(a.b, b.b), Multiply(a.a, b.a)}; }

/// Red and blue at once, then green: this is done for everything that is drawn.
inline Color MultiplyByAlpha(Color color) {
    const auto bits = std::bit_cast<uint32_t>(color);
    const uint32_t alpha = bits >> 24;
    constexpr uint32_t RedBlue = 0x00FF00FF;
    uint32_t redBlue = (bits & RedBlue) * alpha + 0x00800080;
    redBlue = ((redBlue + ((redBlue >> 8) & RedBlue)) >> 8) & RedBlue;
    uint32_t green = ((bits >> 8) & 255) * alpha + 128;
    green = (green + (green >> 8)) & 0xFF00;
    return std::bit_cast<Color>(alpha << 24 | redBlue | green);
}

/// A colour without alpha is added to what lies behind.
inline Color GetVertexColor(const PictureLook& look) {
    const auto bits = std::bit_cast<uint32_t>(MultiplyByAlpha(look.tint));
    return std::bit_cast<Color>(look.isGlowing ? bits & 0x00FFFFFF : bits);
}
