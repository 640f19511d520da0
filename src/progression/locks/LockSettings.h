#pragma once

#include "engine/core/Fields.h"

enum class ELockType : int32_t {
    None = 0,
    HeroLevel = 1,
    ItemHolding = 2,
    Stage = 4,
    DeathTreeLevel = 5,
    HeroPromo = 6,
    ItemAwakening = 8,
    DeathTreeEvolutionLevel = 9,
    InReady = 10,
    GuideQuest = 11,
    Tutorial = 12,
    ItemPotential = 13,
};

/// What opens a thing, as its data says it.
class LockSettings {
public:
    ELockType GetLockType() const { return _unlockType; }
    const std::vector<int64_t>& GetGoals() const { return _goals; }
    /// From 1.
    int32_t GetPromoLevel() const { return _promoLevel; }
    int32_t GetDeathTreeEvolutionLevel() const { return _deathTreeEvolutionLevel; }
    int64_t GetItemAmount() const { return _itemAmount; }
    int64_t GetItemAwakening() const { return _itemAwakening; }

    void Fields(FieldVisitor& fields);
    /// Refuses a lock without its goal: it would be open at once.
    void OnFieldsRead() const;

private:
    ELockType _unlockType = ELockType::None;
    std::vector<int64_t> _goals;
    int32_t _promoLevel = 0;
    int32_t _deathTreeEvolutionLevel = 0;
    int64_t _itemAmount = 0;
    int64_t _itemAwakening = 0;
};
