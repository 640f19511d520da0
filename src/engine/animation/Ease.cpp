/*
 * Turns a share of time into a share of the way, by one formula for each kind of ease. The "Out"
 * forms of the powers and of Back are their "In" forms run backwards, and Both joins two halves
 * into most "InOut" forms. The share isn't clamped here.
 */
#include "engine/animation/Ease.h"

#include <array>
#include <cmath>
#include <numbers>

static constexpr float Pi = std::numbers::pi_v<float>;

// Below zero until 1.70158 / 2.70158, about 0.63, with its lowest point near -0.1; at 1 it is
// exactly the whole way.
static float Back(float share) { return share * share * (2.70158f * share - 1.70158f); }

// Four parabolas, each half as wide as the one before.
static float Bounce(float share) {
    constexpr float steepness = 7.5625f;
    // End, middle and floor of each arc, with the ends and middles in units of 1/2.75. As the
    // steepness is 2.75 squared, the arcs meet at 1. A share of 0.5 is 1.375 units, in the second
    // arc: 0.125 squared + 0.75 = 0.765625.
    constexpr std::array<std::array<float, 3>, 3> arcs{{{1.0f, 0.0f, 0.0f}, {2.0f, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}}};
    for (const auto& [end, middle, floor] : arcs) {
        if (share < end / 2.75f) return steepness * (share - middle / 2.75f) * (share - middle / 2.75f) + floor;
    }
    share -= 2.625f / 2.75f;
    return steepness * share * share + 0.984375f;
}

/// The way there and the mirrored way on.
template <class Half>
static float Both(float share, Half half) {
    // The halves meet at 0.5 because each half ends at 1. With a square, 0.25 gives 0.125 and 0.75
    // gives 0.875.
    return share < 0.5f ? half(share * 2.0f) * 0.5f : 1.0f - half(2.0f - share * 2.0f) * 0.5f;
}

float Ease(EEase ease, float share) {
    const float rest = 1.0f - share;
    switch (ease) {
        case EEase::Linear: return share;
        case EEase::InSine: return 1.0f - std::cos(share * Pi * 0.5f);
        case EEase::OutSine: return std::sin(share * Pi * 0.5f);
        case EEase::InOutSine: return 0.5f - std::cos(share * Pi) * 0.5f;
        case EEase::InQuad: return share * share;
        case EEase::OutQuad: return 1.0f - rest * rest;
        case EEase::InOutQuad: return Both(share, [](float half) { return half * half; });
        case EEase::InCubic: return share * share * share;
        case EEase::OutCubic: return 1.0f - rest * rest * rest;
        case EEase::InOutCubic: return Both(share, [](float half) { return half * half * half; });
        case EEase::InBack: return Back(share);
        case EEase::OutBack: return 1.0f - Back(rest);
        case EEase::InOutBack: return Both(share, Back);
        // The swing is not quite over at 1, where the formula gives about 1.0005, so the end is
        // set by hand.
        case EEase::OutElastic: return share >= 1.0f ? 1.0f : 1.0f - std::exp2(-10.0f * share) * std::cos(share * Pi * 20.0f / 3.0f);
        case EEase::OutBounce: return Bounce(share);
    }
    return share;
}
