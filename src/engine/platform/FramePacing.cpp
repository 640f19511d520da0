#include "engine/platform/FramePacing.h"

#include <algorithm>
#include <chrono>
#include <thread>

void FramePacing::SetFrameRate(int framesPerSecond) { _frameRate = std::clamp(framesPerSecond, 10, 240); }
void FramePacing::SetDrawInterval(int frames) { _drawInterval = std::max(frames, 1); }

void FramePacing::WaitForNextFrame() {
    using namespace std::chrono;
    const int64_t now = duration_cast<microseconds>(steady_clock::now().time_since_epoch()).count();
    const int64_t length = 1'000'000 / _frameRate;
    // A frame that took too long is not made up for.
    _nextFrame = std::max(_nextFrame + length, now);
    std::this_thread::sleep_for(microseconds(_nextFrame - now));
}
