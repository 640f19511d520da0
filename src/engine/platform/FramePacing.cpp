/*
 * Spreads frames evenly over time: each wait moves the due time ahead by a group of frames, sleeps
 * until then and tells the caller how many frames to run before waiting again.
 */
#include "engine/platform/FramePacing.h"

#include <algorithm>
#include <chrono>
#include <thread>

// Where nobody looks.
static constexpr int MostWakeUps = 20;

void FramePacing::SetFrameRate(int framesPerSecond) { _frameRate = std::clamp(framesPerSecond, 10, 240); }
void FramePacing::SetDrawInterval(int frames) { _drawInterval = std::max(frames, 1); }

int FramePacing::WaitForFrames(bool isHidden) {
    using namespace std::chrono;
    // Rounded up, so it is at least 1: a rate of 60 gives 3 frames for each wake-up, a rate of 10
    // gives 1.
    const int most = (_frameRate + MostWakeUps - 1) / MostWakeUps;
    const int frames = isHidden ? most : std::min(most, _drawInterval);
    const int64_t now = duration_cast<microseconds>(steady_clock::now().time_since_epoch()).count();
    // A frame that took too long is not made up for.
    _nextFrame = std::max(_nextFrame + int64_t{1'000'000} * frames / _frameRate, now);
    std::this_thread::sleep_for(microseconds(_nextFrame - now));
    return frames;
}
