/*
 * Sends the enemies of a wave at the death tree, if there is one. Both generators override only
 * how a wave object is made, wrapping the usual type in TreeWave. The wrapper then looks the tree
 * up when the wave starts, not when it is made.
 */
#pragma once

#include "battle/tree/IDeathTree.h"
#include "stages/waves/DungeonBossWave.h"
#include "stages/waves/DungeonStageWaveGenerator.h"
#include "stages/waves/DungeonWave.h"
#include "stages/waves/NormalRushWave.h"
#include "stages/waves/NormalStageWaveGenerator.h"
#include "stages/waves/NormalWanderWave.h"

/// A wave whose enemies go for the death tree.
template <class Base>
class TreeWave final : public Base {
public:
    void StartWave() override {
        // Before the base starts the wave, so that the target is set by the time it acts. Without
        // a tree the target is left as it was.
        if (const Ref<IDeathTree> tree = IDeathTree::Get()) this->SetEnemyTarget(&tree->GetDamageable());
        Base::StartWave();
    }
};

class VT_NormalStageWaveGenerator final : public NormalStageWaveGenerator {
protected:
    std::shared_ptr<NormalWanderWave> CreateNormalWanderWave() const override { return std::make_shared<TreeWave<NormalWanderWave>>(); }
    std::shared_ptr<NormalRushWave> CreateNormalRushWave() const override { return std::make_shared<TreeWave<NormalRushWave>>(); }
};

class VT_DungeonStageWaveGenerator final : public DungeonStageWaveGenerator {
protected:
    std::shared_ptr<DungeonWave> CreateDungeonWave() const override { return std::make_shared<TreeWave<DungeonWave>>(); }
    std::shared_ptr<DungeonBossWave> CreateDungeonBossWave() const override { return std::make_shared<TreeWave<DungeonBossWave>>(); }
    std::shared_ptr<LuckyWave> CreateLuckyWave() const override { return std::make_shared<TreeWave<LuckyWave>>(); }
};
