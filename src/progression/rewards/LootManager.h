#pragma once

#include "engine/core/Random.h"

#include <cstdint>

/// One of the things that chance can pick.
class ILoot {
public:
    virtual ~ILoot() = default;
    /// How often, against the others'; never, for 0. They need not add up to anything.
    virtual float GetWeight() const = 0;
};

/// Picks by weight from a list of things or of pointers to them.
namespace LootManager {

/// Ask for it before anything is paid, where all weights may be 0.
template <class Loots>
float GetTotalWeight(const Loots& loots) {
    float total = 0.0f;
    for (const auto& loot : loots) {
        if constexpr (requires { loot->GetWeight(); }) total += loot->GetWeight();
        else total += loot.GetWeight();
    }
    return total;
}

/// The place of the chosen one; -1 where all weights are 0, and only then.
template <class Loots>
int32_t Select(const Loots& loots, float totalWeight) {
    const double picked = Random::Unit() * totalWeight;
    float sum = 0.0f;
    int32_t index = 0;
    for (const auto& loot : loots) {
        if constexpr (requires { loot->GetWeight(); }) sum += loot->GetWeight();
        else sum += loot.GetWeight();
        if (picked < sum) return index;
        ++index;
    }
    return -1;
}
template <class Loots>
int32_t Select(const Loots& loots) {
    return Select(loots, GetTotalWeight(loots));
}

}
