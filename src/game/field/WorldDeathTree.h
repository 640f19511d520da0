#pragma once

#include "battle/tree/IDeathTree.h"
#include "battle/units/WorldUnit.h"

class DeathTree;
class DeathTreeGraphic;
class DeathTreeStats;
class IEquipment;
class VT_WorldPlayer;

/// Which tree stands here, and for whom.
struct DeathTreeInitializationArgs : UnitInitializationArgs {
    DeathTreeInitializationArgs(DeathTree& deathTree, VT_WorldPlayer* hero) : deathTree(&deathTree), hero(hero) {}

    DeathTree* deathTree;
    VT_WorldPlayer* hero;
};

/// The death tree on the field. It neither walks nor strikes, but the enemies come for it, and the stage is lost when it
/// falls. Its fruits fight for it, and it holds the soul that the fallen leave and the pets spend.
class WorldDeathTree final : public WorldUnit, public IDeathTree {
public:
    static constexpr double REGEN_INTERVAL = 1.0;

    Event<> OnSoulChangedEvent;

    WorldDeathTree();
    ~WorldDeathTree() override;

    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void OnSpawned() override;
    void Activate() override;
    void Deactivate() override;

    DeathTree& GetDeathTree() const { return *_deathTree; }
    /// He who fights beside it, if anybody does.
    VT_WorldPlayer* GetHero() const;
    DeathTreeStats& GetDeathTreeStats() const { return *_deathTreeStats; }
    IUnitStats* GetUnitStats() const override;
    IDamageable& GetDamageable() const override { return *WorldUnit::GetDamageable(); }

    int GetSoul() const { return _soul; }
    int GetMaxSoul() const;
    /// From 0 to 1.
    float GetNormalizedSoul() const;
    void AbsorbSoul(int soul) override;
    void AbsorbSoulPct(float share) override;
    /// All of it, or nothing.
    void ConsumeSoul(int soul);
    int ConsumeSoul(int soulCost, int maxStep) override;

    double GetEnemyHealthDecrease() const override;
    double GetEnemyArmorDecrease() const override;
    double GetEnemyAttackDamageDecrease() const override;

protected:
    void TearDown() override;

private:
    /// In the shape that it has now.
    void RefreshGraphic();
    void RefreshFruits();
    void HandleEquipmentChanged(int32_t slot, IEquipment* equipped, IEquipment* unequipped);
    /// It hangs where the player's tree bears it by the time it is there.
    void SpawnFruit(IEquipment& fruit);
    Routine RegenRoutine();

    DeathTree* _deathTree = nullptr;
    Ref<VT_WorldPlayer> _hero;
    std::unique_ptr<DeathTreeStats> _deathTreeStats;
    Ref<DeathTreeGraphic> _treeGraphic;
    /// Whose prefab that graphic is a copy of.
    const void* _shownPreset = nullptr;
    int _soul = 0;
    Subscriptions _whileActive;
    RoutineHandle _regenRoutine;
};
