#pragma once

#include "engine/core/Math.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class DrawList;

/// What a window draws on: a graphics card, or memory.
class Screen {
public:
    virtual ~Screen() = default;

    virtual int GetWidth() const = 0;
    virtual int GetHeight() const = 0;
    virtual void SetSize(int width, int height) = 0;
    virtual Vec2 ToPixels(Vec2 points) const { return points; }
    /// The most that the window can grow to, in pixels.
    virtual Vec2 GetLargestSize() const { return {GetWidth(), GetHeight()}; }
    /// Nobody can see it now.
    virtual bool IsHidden() const { return false; }

    virtual void Clear(Color color) = 0;
    virtual void Draw(const DrawList& list) = 0;
    /// What was drawn since Clear, as RGBA bytes; empty where the system can't say.
    virtual const std::vector<uint32_t>& ReadPixels() = 0;
    virtual void Present() = 0;

    /// A window of the system, drawn by the graphics card where there is one. Throws where none can be opened.
    static std::unique_ptr<Screen> Open(const std::string& title, int width, int height);
};
