#pragma once

#include "battle/ai/PivotPath.h"
#include "battle/ai/UnitStates.h"

class WorldEnemy;

using EnemyIdleState = UnitIdleState<WorldEnemy>;
using EnemyAttackState = UnitAttackState<WorldEnemy>;

/// Runs to where its target is now, a little off, and aims anew only when it is there. Without a target it stands.
class EnemyChaseState final : public UnitWalkState<WorldEnemy> {
public:
    EnemyChaseState(WorldEnemy& enemy, float chaseDistance) : UnitWalkState(enemy), _sqrChaseDistance(chaseDistance * chaseDistance) {}

    /// Near enough to be noticed.
    bool IsTargetInChaseDistance() const;
    void UpdateDestination() override;

private:
    float _sqrChaseDistance;
};

/// Walks about, anywhere on the battlefield.
class EnemyWanderState final : public UnitWalkState<WorldEnemy> {
public:
    explicit EnemyWanderState(WorldEnemy& enemy);
    void UpdateDestination() override;

private:
    Vec2 _wanderDestMin{0.0f};
    Vec2 _wanderDestMax{0.0f};
};

/// Walks about around the place where it began; the bounds are offsets from there.
class EnemyWanderInCircleState final : public UnitWalkState<WorldEnemy> {
public:
    EnemyWanderInCircleState(WorldEnemy& enemy, Vec2 wanderDestMin, Vec2 wanderDestMax);
    void UpdateDestination() override;

private:
    Vec2 _circlePoint;
    Vec2 _wanderDestMin;
    Vec2 _wanderDestMax;
};

/// Goes to another side of a point again and again, with a rest in between.
class EnemyAvoidState final : public UnitWalkState<WorldEnemy> {
public:
    EnemyAvoidState(WorldEnemy& enemy, const PivotPath& path, float destUpdateInterval);

    void Tick() override;
    void UpdateDestination() override;

private:
    PivotPath _path;
    float _destUpdateInterval;
    double _nextUpdateTime = 0.0;
};
