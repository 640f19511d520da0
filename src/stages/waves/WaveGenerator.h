#pragma once

#include "engine/assets/Asset.h"
#include "stages/waves/StageWaveEnemy.h"
#include "stages/waves/SubWave.h"

class Wave;
template <class T>
class StateMachineGeneratorT;

/// Data that makes the wave of each step of a stage.
class WaveGenerator : public Asset {
public:
    /// Its stage isn't set yet.
    virtual std::shared_ptr<Wave> GenerateWave(int32_t step) const = 0;

    int32_t GetMaxUnitCount() const { return _maxUnitCount; }
    int32_t GetGoalUnitCount() const { return _goalUnitCount; }
    /// Everybody that its waves may send.
    const std::vector<StageWaveEnemy>& GetEnemies() const { return _enemies; }
    const StateMachineGeneratorT<WorldEnemy>* GetStateMachineGenerator() const { return _stateMachineGenerator; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

protected:
    /// Fresh ones, set up for this step.
    template <class T, class Data>
    std::vector<std::shared_ptr<SubWave>> MakeSubWaves(const std::vector<Data>& prototypes, Wave& wave, int32_t step) const {
        std::vector<std::shared_ptr<SubWave>> subWaves;
        for (const Data& prototype : prototypes) subWaves.push_back(std::make_shared<T>(prototype));
        for (const auto& subWave : subWaves) subWave->Setup(wave, step, _enemies);
        return subWaves;
    }
    /// Reports a sub-wave that sends somebody who isn't among the enemies.
    void RequireKnownEnemies(const SubWaveData& subWave, std::string_view place) const;

private:
    int32_t _maxUnitCount = 25;
    int32_t _goalUnitCount = -1;
    std::vector<StageWaveEnemy> _enemies;
    const StateMachineGeneratorT<WorldEnemy>* _stateMachineGenerator = nullptr;
};

/// Data of the enemies of a stage; it has nothing to say yet.
class StageSpawnGenerator : public Asset {};
