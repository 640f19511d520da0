#pragma once

#include <cstdint>

/// The hindrances that a unit is under, or immune to: a bit each.
enum class EEffectStatus : int32_t {
    None = 0,
    Slow = 1 << 1,
    Stun = 1 << 2,
    Freeze = 1 << 3,
    Stolen = 1 << 4,
    Knockback = 1 << 5,
    Burn = 1 << 6,
    Poison = 1 << 7,
    Bleed = 1 << 8,
    Fear = 1 << 9,
    Root = 1 << 10,
    BlackHole = 1 << 11,
    Rush = 1 << 12,
    Charm = 1 << 13,
};
