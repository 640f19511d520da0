#pragma once

#include <cstdint>

/// The hindrances that a unit is under, or immune to: a bit each, 1 << the effect's id.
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

constexpr EEffectStatus operator|(EEffectStatus a, EEffectStatus b) { return static_cast<EEffectStatus>(static_cast<int32_t>(a) | static_cast<int32_t>(b)); }
constexpr EEffectStatus operator&(EEffectStatus a, EEffectStatus b) { return static_cast<EEffectStatus>(static_cast<int32_t>(a) & static_cast<int32_t>(b)); }
constexpr EEffectStatus operator~(EEffectStatus a) { return static_cast<EEffectStatus>(~static_cast<int32_t>(a)); }

/// Whether any of these is among them.
constexpr bool HasAny(EEffectStatus status, EEffectStatus any) { return (status & any) != EEffectStatus::None; }
