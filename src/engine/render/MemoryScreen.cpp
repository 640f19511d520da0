/*
 * Holds the image in one vector of pixels, which SetSize makes anew in opaque black and each Draw
 * hands to a Rasterizer of its own.
 */
#include "engine/render/MemoryScreen.h"

#include "engine/render/Rasterizer.h"

#include <algorithm>
#include <cstring>

MemoryScreen::MemoryScreen(int width, int height) { MemoryScreen::SetSize(width, height); }

void MemoryScreen::SetSize(int width, int height) {
    // At least one pixel each way, so that a size of 0 or less still leaves memory to draw into.
    _width = std::max(width, 1);
    _height = std::max(height, 1);
    _pixels.assign(size_t(_width) * _height, 0xFF000000u);
}

void MemoryScreen::Clear(Color color) {
    color.a = 255;
    uint32_t pixel;
    std::memcpy(&pixel, &color, sizeof pixel);
    std::fill(_pixels.begin(), _pixels.end(), pixel);
}

void MemoryScreen::Draw(const DrawList& list) { Rasterizer(_pixels.data(), _width, _height).Draw(list); }
