#pragma once

#include "battle/tree/IDeathTree.h"
#include "battle/units/IDamageable.h"
#include "game/lucky/LuckyStage.h"
#include "game/stages/VT_StageGenerator.h"
#include "stages/stages/DungeonWaveStage.h"
#include "stages/stages/NormalWaveStage.h"

/// A stage that is lost when the death tree falls.
template <class Base>
class TreeStage final : public Base {
public:
    using Base::Base;

    void StartStage() override {
        const Ref<IDeathTree> tree = IDeathTree::Get();
        if (tree) _onTreeFallen = tree->GetDamageable().OnDeadChangedEvent.Add([this](IDamageable& damageable) {
            if (damageable.IsDead()) this->FinishStage(false);
        });
        Base::StartStage();
        // In a dungeon it may have fallen between two steps.
        if (HasTree() && (!tree || tree->GetDamageable().IsDead())) this->FinishStage(false);
    }

    void FinishStage(bool isClear) override {
        Base::FinishStage(isClear);
        // The next step of a dungeon listens by now, with a subscription of its own.
        if (this->IsFinished()) _onTreeFallen.Reset();
    }

private:
    bool HasTree() const {
        const auto* settings = dynamic_cast<const VT_StageSettings*>(&this->GetStageData());
        return settings && settings->deathTreeSpawn.entitySpawn.IsValid();
    }

    Subscription _onTreeFallen;
};

using VT_NormalWaveStage = TreeStage<NormalWaveStage>;
using VT_DungeonWaveStage = TreeStage<DungeonWaveStage>;
using VT_LuckyStage = TreeStage<LuckyStage>;
