#pragma once

#include "engine/assets/Asset.h"
#include "progression/abilities/AbilitySettings.h"
#include "progression/items/ItemCostPreset.h"
#include "records/values/SerializableGuid.h"

class Picture;

/// A promotion of the hero: a boss stands before it, abilities behind.
struct PromoData {
    SerializableGuid id;
    LocalizedString localizedName;
    LocalizedString localizedDes;
    const Picture* tierIcon = nullptr;
    const Picture* bossIcon = nullptr;
    /// Where that boss is fought.
    uint32_t worldId = 0;
    AbilitySettings abilitySettings;
    AbilitySettings diceAbilitySettings;
    LockSettings lockSettings;
    LockSettings abilityLockSettings;

    uint32_t GetId() const { return id.GetShortId(); }

    void Fields(FieldVisitor& fields);
};

/// An ability that the dice can bring.
struct DiceAbilityData {
    AbilityData ability;
    int32_t grade = 0;
    float weight = 0.0f;

    float GetWeight() const { return weight; }

    void Fields(FieldVisitor& fields) { fields("ability", ability)("grade", grade)("weight", weight); }
};

/// The hero's promotions, lowest first, and the dice that are thrown for their abilities. Saved games know promotions and dice
/// abilities by their place: new ones go to the end.
class PromoSettings final : public Asset {
public:
    const std::vector<PromoData>& GetPromos() const { return _promos; }
    /// By how many slots are held fast.
    const ItemCostPreset& GetAbilityDiceCostAtLockedSlotCount() const { return _abilityDiceCostAtLockedSlotCount; }
    const std::vector<DiceAbilityData>& GetDiceAbilities() const { return _diceAbilities; }
    int32_t GetMaxPreset() const { return _maxPreset; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    std::vector<PromoData> _promos;
    ItemCostPreset _abilityDiceCostAtLockedSlotCount;
    std::vector<DiceAbilityData> _diceAbilities;
    int32_t _maxPreset = 0;
    int32_t _presetSlotLength = 0;
};
