#pragma once

#include "engine/render/DrawList.h"

#include <cstdint>
#include <initializer_list>

/// Draws lists into memory, where there is no graphics card to do it: for the driver, tests and screenshots.
/// Smooth like a card, since screenshots are what the look is judged by.
class Rasterizer {
public:
    /// Pixels are RGBA bytes, from the upper left corner.
    Rasterizer(uint32_t* pixels, int width, int height) : _pixels(pixels), _screen{0, 0, width, height} {}

    void Draw(const DrawList& list);

private:
    using Vertex = DrawList::Vertex;

    /// Three corners, or the four of a parallelogram.
    void DrawShape(std::initializer_list<const Vertex*> corners, const uint32_t* page, const PixelArea& clip);

    uint32_t* _pixels;
    PixelArea _screen;
};
