#pragma once

#include "progression/equipment/EquippableItem.h"
#include "progression/equipment/PetData.h"

/// One of the dead who fight for the hero, as the player owns it.
class Pet final : public EquippableItem {
public:
    static const EquipmentSlotPresetT<EPetType> EquipmentPreset;

    Pet(const PetData& data, int64_t amount);

    const PetData& GetPetData() const { return _petData; }
    EPetType GetPetType() const { return _petData.GetPetType(); }
    /// The shape that it has. There is no way to another one yet.
    const PetEvolutionPreset& GetCurrentEvolutionPreset() const { return _petData.GetEvolutionPresets().front(); }
    /// None after the last one.
    const PetEvolutionPreset* GetNextEvolutionPreset() const { return _petData.GetEvolutionPresets().size() > 1 ? &_petData.GetEvolutionPresets()[1] : nullptr; }
    const LocalizedString& GetLocalizedName() const override { return GetCurrentEvolutionPreset().localizedName; }
    const Picture* GetIcon() const override { return GetCurrentEvolutionPreset().icon; }

    /// From its activation on: what its level, its awakening and its buffs have made of it.
    const PetStats& GetPetStats() const { return *_petStats; }
    PetStats& GetPetStats() { return *_petStats; }
    /// Seconds.
    float GetLifeSpan() const { return _petStats->LifeSpan; }
    int32_t GetConsumableSoulUnit() const { return _petStats->SoulCost; }
    int32_t GetMaxConsumableSoulStep() const { return _petStats->MaxSoulCostStep; }
    ESoulConsume GetSoulConsume() const { return GetCurrentEvolutionPreset().soulConsume; }

    /// A new block for its present level and awakening, ready to be used. Its unit on the field has one of its own.
    std::unique_ptr<PetStats> GeneratePetStats() const { return GeneratePetStats(GetLevel(), GetAwakening()); }
    std::unique_ptr<PetStats> GeneratePetStats(int32_t level, int32_t awakening) const;

    /// What screens tell about it.
    struct Info {
        PetStats Stats;
        UITextArgs Description;
        UITextArgs SoulEffectDescription;
    };
    Info GetInfo() const;
    UITextArgs GetDescription() const override { return GetInfo().Description; }
    UITextArgs GetSoulEffectDescription() const override { return GetInfo().SoulEffectDescription; }
    std::vector<ItemFact> GetFacts() const override;

    void Activate() override;

protected:
    void OnLevelChanged() override;
    void OnAwakeningChanged() override;
    const AbilitySettings& GetAwakeningSettings() const override { return GetCurrentEvolutionPreset().awakeningAbilities; }

private:
    /// Not initialised.
    PetStats MakePetStats(int32_t level, int32_t awakening) const;
    void UpdatePetStats();

    const PetData& _petData;
    std::unique_ptr<PetStats> _petStats;
};
