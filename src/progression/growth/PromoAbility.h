#pragma once

#include <cstdint>
#include <memory>

class Ability;
class Promo;
class PromoSettings;

/// An ability that the dice have brought.
struct PromoAbility {
    /// Its row in the data, from 1 on: as it is stored.
    uint32_t AbilityId = 0;
    int32_t Grade = 0;
    std::shared_ptr<::Ability> Ability;

    /// None for an id that the data doesn't have.
    static std::shared_ptr<PromoAbility> NewInstance(const PromoSettings& settings, uint32_t abilityId, Promo& promo);
};
