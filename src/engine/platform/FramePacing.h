#pragma once

#include <cstdint>

/// How often the game runs a frame, and how many of those it draws. An idle game runs all day: where little
/// moves, it should cost little. Frames that nobody sees wait for one another and then run in a row, so that the battle
/// is the same, and the processor can sleep longer.
class FramePacing {
public:
    /// From 10 to 240.
    void SetFrameRate(int framesPerSecond);
    int GetFrameRate() const { return _frameRate; }
    /// 1 draws every frame, 3 every third.
    void SetDrawInterval(int frames);
    int GetDrawInterval() const { return _drawInterval; }

    /// Whether this frame is one that is drawn.
    bool IsDrawn(int64_t frame) const { return frame % _drawInterval == 0; }
    /// Sleeps until the next frames are due, and tells how many.
    int WaitForFrames(bool isHidden);

private:
    int _frameRate = 60;
    int _drawInterval = 1;
    int64_t _nextFrame = 0;
};
