/*
 * Offers the Screen interface over pixels in memory, so that Present has nothing to do.
 */
#pragma once

#include "engine/render/Screen.h"

/// Draws into memory.
class MemoryScreen final : public Screen {
public:
    MemoryScreen(int width, int height);

    int GetWidth() const override { return _width; }
    int GetHeight() const override { return _height; }
    void SetSize(int width, int height) override;

    void Clear(Color color) override;
    void Draw(const DrawList& list) override;
    // This is the screen's own vector, not a copy: a later Clear, Draw or SetSize changes what the
    // caller sees.
    const std::vector<uint32_t>& ReadPixels() override { return _pixels; }
    void Present() override {}

private:
    int _width = 0;
    int _height = 0;
    std::vector<uint32_t> _pixels;
};
