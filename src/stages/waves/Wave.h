#pragma once

#include "battle/units/TargetRef.h"
#include "engine/core/Event.h"
#include "engine/core/SharedState.h"
#include "engine/scene/Routine.h"

#include <memory>
#include <vector>

class Stage;
class SubWave;
class WorldEnemy;
template <class T>
class StateMachineGeneratorT;

/// What a stage fights: sub-waves that send enemies, and their common count. Each kind of wave has its own idea of when
/// the stage is cleared. A wave is made for one run of a stage; what runs holds it until it is over.
class Wave : public Lifetime, public std::enable_shared_from_this<Wave> {
public:
    /// After every spawn of any wave.
    static SharedState<Event<WorldEnemy&>> OnUnitSpawnedEvent;
    /// After the end of every enemy that a wave counts. Those that leave with their wave aren't among them.
    static SharedState<Event<WorldEnemy&>> OnUnitDespawnedEvent;

    /// A boss comes alone.
    static constexpr int32_t BOSS_GOAL_UNIT_COUNT = 1;

    // ---- how its generator makes it
    /// So many alive at once, and so many in all; a negative goal is none.
    void SetUnitCounts(int32_t maxUnitCount, int32_t goalUnitCount);
    void SetSubWaves(std::vector<std::shared_ptr<SubWave>> subWaves) { _subWaves = std::move(subWaves); }
    void SetGlobalStateMachineGenerator(const StateMachineGeneratorT<WorldEnemy>* generator) { _globalStateMachineGenerator = generator; }
    void SetStage(Stage& stage);
    /// Whom its enemies go for; the hero, unless somebody says so before it starts.
    void SetEnemyTarget(IDamageable* target) { _enemyTarget = target; }

    // ---- its life
    virtual void StartWave();
    virtual void FinishWave(bool despawn);

    Stage& GetStage() const { return *_stage; }
    IDamageable* GetEnemyTarget() const { return _enemyTarget.Get(); }
    /// The largest number there is, once a wave without a goal has started.
    int32_t GetGoalUnitCount() const { return _goalUnitCount; }
    int32_t GetTotalUnitCount() const { return _totalUnitCount; }
    int32_t GetCurrentUnitCount() const { return _currentUnitCount; }
    int32_t GetMaxUnitCount() const { return _maxUnitCount; }
    const std::vector<std::shared_ptr<SubWave>>& GetSubWaves() const { return _subWaves; }

    // ---- for its sub-waves
    virtual void OnUnitSpawned(SubWave& subWave, WorldEnemy& unit);
    virtual void OnUnitDespawned(SubWave& subWave, WorldEnemy& unit);

protected:
    /// Its enemies have their minds, and their target.
    void Prepare();
    /// The hero goes to where he begins.
    void Ready();
    void StartSubWaves(const std::vector<std::shared_ptr<SubWave>>& subWaves);
    void StartSubWave(const std::shared_ptr<SubWave>& subWave);
    /// It has sent everybody.
    virtual void OnSubWaveFinished(SubWave& subWave);
    /// Nobody is there, and nobody will come.
    bool IsFieldEmpty() const;
    /// The next sub-wave has the whole goal before it again.
    void RestartTotalCount() { _totalUnitCount = 0; }
    /// The same with a goal of its own, on an empty field.
    void RestartCount(int32_t goalUnitCount);

private:
    static Routine SubWaveRoutine(std::shared_ptr<Wave> wave, std::shared_ptr<SubWave> subWave);
    void SpawnUnits(SubWave& subWave);
    bool HasReachedGoal() const { return _totalUnitCount >= _goalUnitCount; }

    Ref<Stage> _stage;
    std::vector<std::shared_ptr<SubWave>> _subWaves;
    /// All that ever were.
    std::vector<std::shared_ptr<SubWave>> _startedSubWaves;
    const StateMachineGeneratorT<WorldEnemy>* _globalStateMachineGenerator = nullptr;
    TargetRef _enemyTarget;
    int32_t _maxUnitCount = 0;
    int32_t _goalUnitCount = -1;
    int32_t _totalUnitCount = 0;
    int32_t _currentUnitCount = 0;
    bool _isFinished = false;
};
