#pragma once

#include "battle/entities/EntityRef.h"
#include "engine/scene/Routine.h"
#include "stages/waves/SubWaveData.h"

#include <map>
#include <span>

class Wave;
class WorldEnemy;

/// One spawner of a wave, which leads it: it puts groups of enemies around a point, at a rhythm, and knows those who are
/// alive.
class SubWave : public Lifetime {
public:
    explicit SubWave(SubWaveData data) : _data(std::move(data)) {}

    /// For one step of a stage, whose waves may send these enemies.
    void Setup(Wave& wave, int32_t step, std::span<const StageWaveEnemy> enemies);

    float GetDelay() const { return _data.delay; }
    float GetInterval() const { return _data.interval; }
    /// Its own ones: they may be changed before it is set up.
    std::vector<StageWaveSpawn>& GetUnits() { return _data.units; }
    /// They come to where those of the other one would.
    void TakePlaceOf(const SubWaveData& other);

    /// Its routine has begun. The tree weakens whoever comes from now on.
    void Start();
    void SetRoutine(RoutineHandle routine);
    /// Nobody comes any more. Its enemies go at once, or stay on the field uncounted.
    void Finish(bool despawn);
    /// Its share has come; they may still be there.
    void FinishSpawn();
    /// One call: several groups.
    virtual void Spawn();

    bool IsFinished() const { return _isFinished; }
    bool IsSpawning() const { return _isSpawning; }
    int32_t GetTotalUnitCount() const { return _totalUnitCount; }
    int32_t GetCurrentUnitCount() const { return static_cast<int32_t>(_idToEnemy.size()); }
    /// Those who are alive, the first to come first.
    std::vector<WorldEnemy*> GetEnemies() const;

protected:
    int32_t GetRandomGroupCount() const;
    Vec3 GetWavePoint() const { return _data.spawnPoint; }
    /// A random kind in a random number, `mostUnits` at most.
    void SpawnGroup(Vec3 place, int32_t mostUnits);
    /// How many the wave still wants.
    int32_t GetMissingUnitCount() const;

private:
    struct AliveEnemy {
        EntityRef<WorldEnemy> enemy;
        Subscription despawned;
    };

    void SpawnUnit(const StageWaveSpawn& unit, Vec3 place);
    void HandleEnemyDead(WorldEnemy& enemy, int32_t instanceId);

    SubWaveData _data;
    Ref<Wave> _wave;
    RoutineHandle _routine;
    std::map<int32_t, AliveEnemy> _idToEnemy;
    int32_t _totalUnitCount = 0;
    bool _isSpawning = false;
    bool _isFinished = false;
};

/// Spreads its groups over a ring. The wave's goal doesn't cut them short.
class WanderSubWave final : public SubWave {
public:
    explicit WanderSubWave(const WanderSubWaveData& data)
        : SubWave(data), _minDistance(data.wavePointMinDistance), _maxDistance(data.wavePointMaxDistance) {}

    void Spawn() override;

private:
    float _minDistance;
    float _maxDistance;
};
