/*
 * Heals the tree of a fruit by the fruit's own strength, at the fruit's own pace.
 */
#pragma once

#include "combat/modules/HealModule.h"
#include "combat/modules/ModuleGeneratorT.h"
#include "game/fruits/modules/FruitModule.h"

/// Heals the tree.
class FruitHealModule final : public FruitModule<HealModule> {
public:
    using FruitModule::FruitModule;

protected:
    // Comes to 0 once the tree has gone, when GetTarget gives null as well.
    int64_t GetHealthRegen() const override { return ToInt64(GetStrength(&DeathTreeStats::FruitHealthRegenMultiplier)); }
    IDamageable* GetTarget() const override {
        const WorldDeathTree* tree = GetFruit().GetDeathTree();
        return tree ? &tree->GetDamageable() : nullptr;
    }
};

class FruitHealModuleGenerator final : public ModuleGeneratorT<FruitHealModule> {};
