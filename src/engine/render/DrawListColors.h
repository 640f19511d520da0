#pragma once

#include "engine/render/DrawList.h"

// How the parts of DrawList work out colours.

inline uint8_t Multiply(uint8_t a, uint8_t b) { return uint8_t((a * b + 127) / 255); }

inline Color Multiply(Color a, Color b) { return {Multiply(a.r, b.r), Multiply(a.g, b.g), Multiply(a.b, b.b), Multiply(a.a, b.a)}; }

inline Color MultiplyByAlpha(Color color) { return {Multiply(color.r, color.a), Multiply(color.g, color.a), Multiply(color.b, color.a), color.a}; }

/// A colour without alpha is added to what lies behind.
inline Color GetVertexColor(const PictureLook& look) {
    Color color = MultiplyByAlpha(look.tint);
    if (look.isGlowing) color.a = 0;
    return color;
}
