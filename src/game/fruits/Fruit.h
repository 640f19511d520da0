#pragma once

#include "game/fruits/FruitData.h"
#include "progression/equipment/EquippableItem.h"

/// A fruit that the player owns. On the tree it acts by itself; the tree has five places on its branches, one on its
/// body, and two at its roots.
class Fruit final : public EquippableItem {
public:
    static const EquipmentSlotPresetT<EFruitType> EquipmentPreset;

    Fruit(const FruitData& data, int64_t amount);

    const FruitData& GetFruitData() const { return _fruitData; }
    EFruitType GetFruitType() const { return _fruitData.GetFruitType(); }
    const FruitEvolutionPreset& GetCurrentEvolutionPreset() const { return _fruitData.GetEvolutionPresets().front(); }
    const LocalizedString& GetLocalizedName() const override { return GetCurrentEvolutionPreset().localizedName; }
    const Picture* GetIcon() const override { return GetCurrentEvolutionPreset().icon; }
    UITextArgs GetDescription() const override;

    /// A new block for its present level and awakening, ready to be used.
    std::unique_ptr<FruitStats> GenerateFruitStats() const;

private:
    /// Not initialised.
    FruitStats MakeFruitStats() const;

    const FruitData& _fruitData;
};
