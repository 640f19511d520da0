#include "engine/platform/FramePacing.h"

#include <algorithm>
#include <chrono>
#include <thread>

// The battle needs no more.
static constexpr int UnseenFrameRate = 20;

void FramePacing::SetFrameRate(int framesPerSecond) { _frameRate = std::clamp(framesPerSecond, 10, 240); }
void FramePacing::SetDrawInterval(int frames) { _drawInterval = std::max(frames, 1); }

int FramePacing::GetStep(bool isHidden) const {
    const int most = std::max(_frameRate / UnseenFrameRate, 1);
    return isHidden ? most : std::min(most, _drawInterval);
}

void FramePacing::WaitForNextFrame(bool isHidden) {
    using namespace std::chrono;
    const int64_t now = duration_cast<microseconds>(steady_clock::now().time_since_epoch()).count();
    const int64_t length = int64_t{1'000'000} * GetStep(isHidden) / _frameRate;
    // A frame that took too long is not made up for.
    _nextFrame = std::max(_nextFrame + length, now);
    std::this_thread::sleep_for(microseconds(_nextFrame - now));
}
