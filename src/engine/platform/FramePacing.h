#pragma once

#include <algorithm>
#include <cstdint>

/// How often the game runs a frame, and how many of those it draws. An idle game runs all day: where little
/// moves, it should cost little.
class FramePacing {
public:
    /// From 10 to 240.
    void SetFrameRate(int framesPerSecond);
    int GetFrameRate() const { return _frameRate; }
    /// 1 draws every frame, 3 every third.
    void SetDrawInterval(int frames);
    int GetDrawInterval() const { return _drawInterval; }

    /// Whether this frame is one that is drawn.
    bool IsDrawn(int64_t frame) const { return frame % std::max(_drawInterval / GetStep(false), 1) == 0; }
    /// Sleeps until the next frame is due. Of those that nobody sees there are fewer.
    void WaitForNextFrame(bool isHidden = false);

private:
    /// So many frames are due at once.
    int GetStep(bool isHidden) const;

    int _frameRate = 60;
    int _drawInterval = 1;
    int64_t _nextFrame = 0;
};
