#pragma once

#include "engine/core/Math.h"

#include <chrono>
#include <cstdint>
#include <vector>

class DrawList;
class Screen;

/// Puts a frame together and passes it on only when it looks different from the one that is shown: a game that stands
/// still all night leaves the graphics card alone.
class FrameKeeper {
public:
    explicit FrameKeeper(Screen& screen) : _screen(screen) {}

    /// Begins a frame.
    void Clear(Color color);
    /// The list has to stay as it is until the frame is shown.
    void Add(const DrawList& list) { _lists.push_back(&list); }
    /// Brings the frame to the screen without showing it.
    void Draw();
    void Present();

private:
    uint64_t GetSum() const;

    Screen& _screen;
    Color _background;
    std::vector<const DrawList*> _lists;
    bool _isDrawn = false;
    uint64_t _shownSum = 0;
    std::chrono::steady_clock::time_point _shownAt;
};
