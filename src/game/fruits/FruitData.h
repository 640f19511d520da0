#pragma once

#include "game/fruits/FruitStats.h"
#include "progression/items/ItemData.h"

class ModuleGenerator;

/// Where on the tree a fruit hangs.
enum class EFruitType { None, Branch, Body, Root };

/// One shape of a fruit: how it is called, looks, and acts.
struct FruitEvolutionPreset {
    LocalizedString localizedName;
    LocalizedString localizedDes;
    const Picture* icon = nullptr;
    EntitySpawn spawn;
    /// Its description tells the strength in per cent, as a short number, or plainly.
    bool isDamageStatPercent = false;
    bool isFormatNumber = false;
    FruitStats baseStats;
    LevelFruitStats levelStats;
    LevelFruitStats awakeningStats;
    std::vector<const ModuleGenerator*> moduleGenerators;
    bool isOverrideShadowScale = false;
    Vec3 overrideShadowScale{1.0f};

    void Fields(FieldVisitor& fields);
};

/// A fruit of the death tree.
class FruitData final : public ItemData {
public:
    EFruitType GetFruitType() const { return _fruitType; }
    /// At least one. There is no way to another one yet.
    const std::vector<FruitEvolutionPreset>& GetEvolutionPresets() const { return _evolutionPresets; }

    std::string_view GetEntityClassName() const override;
    void OnLoaded() const override;
    void OnUnloaded() const override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    EFruitType _fruitType = EFruitType::None;
    std::vector<FruitEvolutionPreset> _evolutionPresets;
};
