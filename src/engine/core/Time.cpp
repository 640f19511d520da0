/*
 * Keeps game time, real time and the time of day for the current clock. Advance opens a frame,
 * then NextFixedStep is called until it returns false, and EndFixedSteps hands Now and Delta back
 * to the frame's own time. Clocks nest: each takes over when made and restores the one before when
 * destroyed, so they must go in reverse order.
 */
#include "engine/core/Time.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <stdexcept>

static Clock* currentClock = nullptr;

// After a long pause, such as a suspended program, the game goes on where it was instead of rushing after.
static constexpr double LongestFrame = 1.0 / 3.0;

static int64_t GetSystemNanoseconds() {
    return std::chrono::duration_cast<std::chrono::nanoseconds>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

static int64_t GetSystemUnixMilliseconds() {
    return std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
}

Clock::Clock(EKind kind) : _kind(kind), _systemStart(GetSystemNanoseconds()), _unixStart(GetSystemUnixMilliseconds()), _outer(currentClock) {
    _unixNow = _unixStart;
    currentClock = this;
}

Clock::~Clock() { currentClock = _outer; }

Clock& Clock::Get() {
    if (!currentClock) throw std::logic_error("Time :: there is no clock");
    return *currentClock;
}

void Clock::Advance(double virtualSeconds) {
    const double systemNow = double(GetSystemNanoseconds() - _systemStart) * 1e-9;
    // With 0.03 seconds passed and 3 frames due, this frame takes 0.01 and leaves the rest to the
    // next ones.
    const double realNow = _realNow + (IsVirtual() ? virtualSeconds : (systemNow - _realNow) / _framesDue);
    _realDelta = realNow - _realNow;
    _realNow = realNow;
    _unixNow = _unixStart + std::llround(realNow * 1000.0);
    // Capped before scaling: after a pause of 2 seconds the game moves on by a third of a second
    // at scale 1, while real time takes the full 2.
    _delta = std::min(_realDelta, LongestFrame) * _scale;
    _now += _delta;
    ++_frame;
}

bool Clock::NextFixedStep() {
    // A step that rounding leaves a breath short of the frame's time belongs to this frame.
    if (_fixedNow + Time::FixedStep > _now + 1e-9) return false;
    // Fixed time trails the frame's: at 0.05 the steps 0.02 and 0.04 run, and 0.06 waits for a
    // later frame.
    _fixedNow += Time::FixedStep;
    return _isInFixedStep = true;
}

void Clock::EndFixedSteps() { _isInFixedStep = false; }

void Clock::SetUnixMilliseconds(int64_t time) {
    // Moves the start back so that Advance counts on from here: 10000 set at 2 real seconds gives
    // a start of 8000, hence 10500 at 2.5.
    _unixStart = time - std::llround(_realNow * 1000.0);
    _unixNow = time;
}

namespace Time {

double Now() {
    const Clock& clock = Clock::Get();
    return clock._isInFixedStep ? clock._fixedNow : clock._now;
}

bool IsDue(double time) { return Now() >= time - Grace; }
bool IsPast(double time) { return Now() > time + Grace; }

float Delta() {
    const Clock& clock = Clock::Get();
    return static_cast<float>(clock._isInFixedStep ? FixedStep : clock._delta);
}

double RealNow() { return Clock::Get()._realNow; }
float RealDelta() { return static_cast<float>(Clock::Get()._realDelta); }
int64_t GetFrame() { return Clock::Get()._frame; }
void SetScale(float scale) { Clock::Get()._scale = std::clamp(scale, 0.0f, 5.0f); }
float GetScale() { return Clock::Get()._scale; }

int64_t GetUnixMilliseconds() {
    // The system's own time of day may be corrected while the program runs.
    if (currentClock && currentClock->IsVirtual()) return currentClock->_unixNow;
    return GetSystemUnixMilliseconds();
}

}
