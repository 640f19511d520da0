#pragma once

#include "engine/core/Math.h"

#include <memory>
#include <string>

class DrawList;

/// The window that the game is drawn in, or, without a display, a picture in memory that behaves like one.
class Window {
public:
    enum class EKind {
        Visible,
        /// Nothing is shown: for the driver and tests.
        Offscreen,
    };

    Window(const std::string& title, int width, int height, EKind kind);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    /// The open window; throws when there is none.
    static Window& GetInstance();
    static bool HasInstance();

    /// In pixels. It follows when the player resizes the window.
    int GetWidth() const;
    int GetHeight() const;
    Vec2 GetSize() const { return {GetWidth(), GetHeight()}; }
    void SetSize(int width, int height);
    /// The system counts pointer positions in points, of which a dense screen has fewer than pixels.
    Vec2 ToPixels(Vec2 points) const;
    /// Minimised, for one. What is drawn then is seen by nobody.
    bool IsHidden() const;

    /// Begins a picture.
    void Clear(Color color);
    void Draw(const DrawList& list);
    /// Writes what was drawn since Clear as a PNG file; false, and an error in the log, where that fails.
    bool SaveScreenshot(const std::string& file);
    /// Shows what was drawn since Clear. The lists have to stay as they are until then.
    void Present();

private:
    std::unique_ptr<class Screen> _screen;
    /// Of a visible one.
    std::unique_ptr<class FrameKeeper> _frame;
};
