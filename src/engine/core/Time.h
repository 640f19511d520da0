#pragma once

#include <atomic>
#include <cstdint>

/// The time of the running frame. Everything that waits or asks for the time follows it, so that tests and the
/// driver can run on a virtual clock.
namespace Time {

inline constexpr double FixedStep = 0.02;

/// Seconds of game time: scaled, and standing still at scale 0. Inside a fixed step, the step's own time.
double Now();

/// Frames are added up, so that a moment may be reached a breath early or late. Whoever compares game time asks these
/// two, which forgive as much as waits do.
inline constexpr double Grace = 1e-6;
/// Now, or already over.
bool IsDue(double time);
/// Already over.
bool IsPast(double time);

/// Game seconds of this frame; inside a fixed step its length.
float Delta();

/// Seconds since the program started, whatever the scale.
double RealNow();
float RealDelta();
int64_t GetFrame();

/// From 0 (the game stands still) to 5.
void SetScale(float scale);
float GetScale();

/// The time of day: milliseconds since 1970, UTC. May be asked from any thread.
int64_t GetUnixMilliseconds();

}

/// Where that time comes from: the system, or, for tests and the driver, frames of a set length.
class Clock {
public:
    enum class EKind { Real, Virtual };

    explicit Clock(EKind kind);
    ~Clock();
    Clock(const Clock&) = delete;
    Clock& operator=(const Clock&) = delete;

    bool IsVirtual() const { return _kind == EKind::Virtual; }

    /// Opens the next frame. A real clock asks the system how much time has passed; a virtual one goes on by
    /// `virtualSeconds`.
    void Advance(double virtualSeconds);
    /// From the next frame on so many have to share the time that has passed on a real clock.
    void SetFramesDue(int count) { _framesDue = count; }
    /// True while another fixed step is due; the time is then that step's until EndFixedSteps.
    bool NextFixedStep();
    void EndFixedSteps();

    /// The time of day on a virtual clock; it goes on from there. A real one keeps to the system's.
    void SetUnixMilliseconds(int64_t time);

private:
    friend double Time::Now();
    friend float Time::Delta();
    friend double Time::RealNow();
    friend float Time::RealDelta();
    friend int64_t Time::GetFrame();
    friend void Time::SetScale(float scale);
    friend float Time::GetScale();
    friend int64_t Time::GetUnixMilliseconds();

    static Clock& Get();

    EKind _kind;
    double _now = 0.0;
    double _delta = 0.0;
    double _fixedNow = 0.0;
    bool _isInFixedStep = false;
    double _realNow = 0.0;
    double _realDelta = 0.0;
    float _scale = 1.0f;
    int64_t _frame = 0;
    int _framesDue = 1;
    int64_t _systemStart = 0;
    int64_t _unixStart = 0;
    /// Asked for by other threads too.
    std::atomic<int64_t> _unixNow = 0;
    Clock* _outer;
};
