#pragma once

#include "engine/render/Picture.h"

#include <cstdint>

/// One letter as pixels on a page of the atlas.
struct Glyph {
    PageRegion region;
    /// From the pen on the baseline to the upper left corner, in pixels, y downwards.
    Vec2 offset{0.0f};
    /// Zero for a space.
    Vec2 size{0.0f};
};

/// The game's letters: measures for setting text, which don't depend on the screen, and pixels for drawing it.
namespace Fonts {

/// Where the middle of a capital or a Hangul syllable lies above the baseline, in sizes.
inline constexpr float Middle = 0.345f;

/// From one letter to the next, in sizes.
float GetAdvance(char32_t character, bool isBold);
/// What to add between two letters, in sizes.
float GetKerning(char32_t left, char32_t right, bool isBold);

/// A letter of a height in pixels. With an outline it is that much larger on all sides, and lies behind the
/// plain one.
const Glyph& GetGlyph(char32_t character, bool isBold, int pixels, int outline);

}
