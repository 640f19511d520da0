#pragma once

#include "progression/equipment/PetStats.h"
#include "progression/items/ItemData.h"
#include "progression/skills/SoulValueInt.h"

enum class EPetType { None, Normal };

/// When a pet uses up soul.
enum class ESoulConsume { None, Summon, Attack };

/// One shape of a pet: how it is called, looks, and fights.
struct PetEvolutionPreset {
    LocalizedString localizedName;
    LocalizedString localizedDes;
    const Picture* icon = nullptr;
    EntitySpawn spawn;
    PetStats baseStats;
    LevelPetStats levelStats;
    AwakeningPetStats awakeningStats;
    ESoulConsume soulConsume = ESoulConsume::None;
    SoulValueInt summonCount;
    /// What the next shape costs; nothing can evolve yet.
    std::vector<ItemCostPreset> evolutionCosts;
    AbilitySettings awakeningAbilities;

    void Fields(FieldVisitor& fields);
};

struct PetSummonCost {
    int32_t cadaver = 0;

    void Fields(FieldVisitor& fields) { fields("cadaver", cadaver); }
};

/// One of the dead who fight for the hero.
class PetData final : public ItemData {
public:
    EPetType GetPetType() const { return _petType; }
    const PetSummonCost& GetSummonCost() const { return _summonCost; }
    /// By evolution, from 0; at least one.
    const std::vector<PetEvolutionPreset>& GetEvolutionPresets() const { return _evolutionPresets; }

    std::string_view GetEntityClassName() const override;
    void OnLoaded() const override;
    void OnUnloaded() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    EPetType _petType = EPetType::None;
    PetSummonCost _summonCost;
    std::vector<PetEvolutionPreset> _evolutionPresets;
};
