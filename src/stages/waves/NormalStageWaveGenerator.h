#pragma once

#include "framework/entities/EntitySpawn.h"
#include "stages/waves/WaveGenerator.h"

class NormalRushWave;
class NormalWanderWave;

/// The waves of normal stages: enemies that wander about, and at every few steps a rush with a boss behind it. It has
/// limits and minds for each of the two in place of the common ones.
class NormalStageWaveGenerator : public WaveGenerator {
public:
    std::shared_ptr<Wave> GenerateWave(int32_t step) const override;

    bool IsRushStep(int32_t step) const { return _rushWaveInterval > 0 && step % _rushWaveInterval == 0; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

protected:
    virtual std::shared_ptr<NormalWanderWave> CreateNormalWanderWave() const;
    virtual std::shared_ptr<NormalRushWave> CreateNormalRushWave() const;

private:
    std::shared_ptr<Wave> GenerateWanderWave(int32_t step) const;
    std::shared_ptr<Wave> GenerateRushWave(int32_t step) const;

    int32_t _rushWaveInterval = 5;

    int32_t _wanderMaxUnitCount = 30;
    int32_t _wanderGoalUnitCount = -1;
    /// By the step itself; the last one also counts for all later steps.
    std::vector<int32_t> _wanderGoalKillCounts;
    const StateMachineGeneratorT<WorldEnemy>* _wanderStateMachineGenerator = nullptr;
    std::vector<WanderSubWaveData> _wanderSubWaves;

    /// The two lists say it for each rush; the last one also counts for all later ones.
    bool _hasSpecialRushStep = false;
    std::vector<int32_t> _specialRushMaxUnitCounts;
    std::vector<int32_t> _specialRushGoalUnitCounts;
    int32_t _rushMaxUnitCount = 200;
    int32_t _rushGoalUnitCount = 200;
    const StateMachineGeneratorT<WorldEnemy>* _rushStateMachineGenerator = nullptr;
    std::vector<SubWaveData> _rushSubWaves;
    /// Who the boss is goes round all bosses, or all enemies where there are none.
    SubWaveData _rushBossSubWave;
    std::vector<StageWaveEnemy> _bosses;
    EntitySpawn _bossWaveStartMessageSpawn;
};
