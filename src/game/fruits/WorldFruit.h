#pragma once

#include "battle/entities/EntityRef.h"
#include "battle/units/IUnitModule.h"
#include "battle/units/IWorldEquipment.h"
#include "battle/units/WorldUnit.h"

#include <vector>

class Fruit;
class FruitStats;
class VT_WorldPlayer;
class WorldDeathTree;

/// Which fruit hangs there, and on which tree.
struct FruitInitializationArgs : UnitInitializationArgs {
    FruitInitializationArgs(Fruit& fruit, WorldDeathTree& deathTree) : fruit(&fruit), deathTree(&deathTree) {}

    Fruit* fruit;
    WorldDeathTree* deathTree;
};

/// A fruit as it hangs on the tree in the battle. What it does, the modules of its data do. It grows with the player's
/// fruit, also while it fights.
class WorldFruit : public WorldUnit, public IWorldEquipment {
public:
    WorldFruit();
    ~WorldFruit() override;

    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Deactivate() override;
    void Despawn(bool immediate) override { WorldUnit::Despawn(immediate); }
    void OnEquipped() override {}
    void OnUnequipped() override {}

    /// None once it was destroyed.
    Fruit* GetFruit() const { return _fruit.Get(); }
    FruitStats& GetFruitStats() const { return *_fruitStats; }
    IUnitStats* GetUnitStats() const override;
    /// None once it has gone.
    WorldDeathTree* GetDeathTree() const;
    /// He for whom the tree stands, if he is there.
    VT_WorldPlayer* GetHero() const;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

protected:
    void TearDown() override;

private:
    void MakeModules();
    void UpdateShadow();
    SceneObject* GetShadow() const;
    /// New base values; what else changes its stats stays.
    void UpdateStats();

    /// Among the children of its graphic; not every fruit has one.
    int32_t _shadowChildIndex = 1;
    Vec3 _oldShadowScale{1.0f};

    Ref<Fruit> _fruit;
    EntityRef<WorldDeathTree> _deathTree;
    std::unique_ptr<FruitStats> _fruitStats;
    std::vector<std::shared_ptr<IUnitModule>> _modules;
    Subscriptions _whileActive;
};

class WorldBranchFruit final : public WorldFruit {};

/// One that looks as its icon does.
class PicturedFruit : public WorldFruit {
public:
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
};

class WorldBodyFruit final : public PicturedFruit {};
class WorldRootFruit final : public PicturedFruit {};
