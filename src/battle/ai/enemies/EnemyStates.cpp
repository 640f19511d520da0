/*
 * Picks the destinations that enemies walk to. UnitWalkState calls UpdateDestination on entering
 * and again when a tick finds the enemy arrived; the states differ in the point they choose, be it
 * near the target, within bounds or around a pivot.
 */
#include "battle/ai/enemies/EnemyStates.h"

#include "battle/game/Game.h"
#include "battle/game/GlobalGameData.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldEnemy.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"

#include <glm/gtx/norm.hpp>

/// Enemies that chase the same target don't all run to one point.
static constexpr float AimOffset = 0.5f;

bool EnemyChaseState::IsTargetInChaseDistance() const {
    const IDamageable* target = _obj.GetTarget();
    // Compares squares and leaves out z: at a chase distance of 5, a target off by 3 in both x and
    // y counts, as 18 is below 25.
    return target && glm::distance2(Vec2(target->GetUnit().GetTransform().GetPosition()), Vec2(GetPosition())) < _sqrChaseDistance;
}

void EnemyChaseState::UpdateDestination() {
    if (const IDamageable* target = _obj.GetTarget()) {
        const Vec3 offset{Random::Range(-AimOffset, AimOffset), Random::Range(-AimOffset, AimOffset), 0.0f};
        GetMovement().SetDestination(target->GetUnit().GetTransform().GetPosition() + offset);
    } else {
        GetMovement().ResetDestination();
    }
}

EnemyWanderState::EnemyWanderState(WorldEnemy& enemy) : UnitWalkState(enemy) {
    const GlobalGameData* data = Game::GetGlobalGameData();
    // Both bounds then stay zero, so every walk leads to the origin.
    if (!data) return;
    _wanderDestMin = data->GetBoundMin();
    _wanderDestMax = data->GetBoundMax();
}

void EnemyWanderState::UpdateDestination() {
    GetMovement().SetDestination({Random::Range(_wanderDestMin.x, _wanderDestMax.x), Random::Range(_wanderDestMin.y, _wanderDestMax.y), 0.0f});
}

// The centre is where the enemy stands when its machine is made: at (4, 1) with bounds from -2 to
// 2, it walks between 2 and 6 in x and between -1 and 3 in y.
EnemyWanderInCircleState::EnemyWanderInCircleState(WorldEnemy& enemy, Vec2 wanderDestMin, Vec2 wanderDestMax)
    : UnitWalkState(enemy), _circlePoint(GetPosition()), _wanderDestMin(wanderDestMin), _wanderDestMax(wanderDestMax) {}

void EnemyWanderInCircleState::UpdateDestination() {
    const Vec2 offset{Random::Range(_wanderDestMin.x, _wanderDestMax.x), Random::Range(_wanderDestMin.y, _wanderDestMax.y)};
    GetMovement().SetDestination(Vec3(_circlePoint + offset, 0.0f));
}

EnemyAvoidState::EnemyAvoidState(WorldEnemy& enemy, const PivotPath& path, float destUpdateInterval)
    : UnitWalkState(enemy), _path(path), _destUpdateInterval(destUpdateInterval) {}

void EnemyAvoidState::Tick() {
    if (Time::IsPast(_nextUpdateTime)) UnitWalkState::Tick();
}

void EnemyAvoidState::UpdateDestination() {
    GetMovement().SetDestination(_path.GetNextPoint(GetPosition()));
    // The wait counts from here, not from arrival: with an interval of 3, a walk of 2 seconds
    // leaves a rest of about 1, and one of 5 leaves none.
    _nextUpdateTime = Time::Now() + _destUpdateInterval;
}
