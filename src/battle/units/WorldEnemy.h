#pragma once

#include "battle/units/TargetRef.h"
#include "battle/units/WorldUnit.h"

#include <memory>

class EnemyData;
class EnemyStats;
class IOverrideEnemyStats;

/// What a wave says of one enemy.
struct EnemyInitializationArgs : UnitInitializationArgs {
    EnemyInitializationArgs(EUnitScaleType scaleType, std::shared_ptr<const IOverrideEnemyStats> overrideStats, IDamageable* target)
        : ScaleType(scaleType), OverrideStats(std::move(overrideStats)), Target(target) {}

    EUnitScaleType ScaleType;
    /// None leaves it as its data says.
    std::shared_ptr<const IOverrideEnemyStats> OverrideStats;
    TargetRef Target;
};

/// An enemy. The largest are bosses: they carry the tag of bosses.
class WorldEnemy : public WorldUnit {
public:
    WorldEnemy();
    ~WorldEnemy() override;

    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Activate() override;
    void Deactivate() override;

    uint32_t GetId() const override;
    const EnemyData& GetEnemyData() const { return *_enemyData; }
    /// None once it was destroyed, and before its first spawn.
    EnemyStats* GetEnemyStats() const { return _enemyStats.get(); }
    IUnitStats* GetUnitStats() const override;
    /// Whom it was sent against; none once that one has gone.
    IDamageable* GetTarget() const { return _target.Get(); }
    bool IsBoss() const;
    /// From now on it only wants to get away. If it does, nobody has defeated it.
    void Escape() { _isEscaping = true; }
    bool HasEscaped() const;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

protected:
    void TearDown() override;

private:
    const EnemyData* _enemyData = nullptr;
    /// As authored.
    std::string _oldTag;
    std::unique_ptr<EnemyStats> _enemyStats;
    TargetRef _target;
    Subscription _healthChanged;
    bool _isEscaping = false;
};
