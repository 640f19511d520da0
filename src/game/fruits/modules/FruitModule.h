#pragma once

#include "game/field/WorldDeathTree.h"
#include "game/fruits/FruitStats.h"
#include "game/fruits/WorldFruit.h"
#include "game/stats/DeathTreeStats.h"

/// What makes any module one of a fruit: its rhythm is that of the fruit.
template <class Module>
class FruitModule : public Module {
public:
    using Module::Module;

    /// Throws for what is no fruit.
    void SetUnit(WorldUnit& unit) override {
        _fruit = &dynamic_cast<WorldFruit&>(unit);
        Module::SetUnit(unit);
    }

protected:
    float GetInterval() const override { return _fruit->GetFruitStats().CooldownTime; }

    WorldFruit& GetFruit() const { return *_fruit; }
    /// What a helping fruit gives each time: its own strength, as its tree multiplies it. Nothing once the tree has gone.
    double GetStrength(auto DeathTreeStats::*multiplier) const {
        const WorldDeathTree* tree = _fruit->GetDeathTree();
        return tree ? _fruit->GetFruitStats().PctDamage * static_cast<double>(tree->GetDeathTreeStats().*multiplier) : 0.0;
    }

private:
    Ref<WorldFruit> _fruit;
};

/// One that looks for enemies: as far as the fruit can see, but around the tree, wherever on it the fruit hangs.
template <class Module>
class FruitBranchModule : public FruitModule<Module> {
public:
    using FruitModule<Module>::FruitModule;

    void SetUnit(WorldUnit& unit) override {
        FruitModule<Module>::SetUnit(unit);
        if (const WorldDeathTree* tree = this->GetFruit().GetDeathTree()) this->SetScanPoint(tree->GetTransform().GetPosition());
    }

protected:
    float GetScanRadius() const override { return this->GetFruit().GetFruitStats().Range; }
};
