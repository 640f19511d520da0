/*
 * Searches a circle for enemies at intervals and hands the result to the unit's attack. Each due
 * fixed update first asks whether the attack's state calls for a search, then runs Scan, which
 * picks the centre, the radius and one collider by the settings. Scan is virtual, so a subclass
 * can change the choice and keep the timing. Called directly, it returns the collider without
 * setting a target.
 */
#include "battle/scanners/PhysicsScanner.h"

#include "battle/game/Game.h"
#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IPlayerGo.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "progression/stats/IAttackStats.h"
#include "progression/stats/IUnitStats.h"

#include <glm/gtx/norm.hpp>

void PhysicsScanner::Fields(FieldVisitor& fields) {
    fields("maxScanLen", _maxScanLen)("scanRadius", _scanRadius)("scanInterval", _scanInterval);
    fields("scanAlgorithm", _scanAlgorithm)("scanPoint", _scanPoint)("scanAllow", _scanAllow)("radius", _radius);
}

void PhysicsScanner::OnCreate() {
    // Only these two algorithms collect several colliders and need the buffer; a negative length
    // is taken as 0.
    if (_scanAlgorithm == EScanAlgorithm::Nearest || _scanAlgorithm == EScanAlgorithm::Random) _cols.resize(static_cast<size_t>(std::max(_maxScanLen, 0)));
}

void PhysicsScanner::Initialize(WorldUnit& unit) {
    _unit = &unit;
    // Null when the unit's stats hold no attack stats; GetScanRadius then falls back to
    // _scanRadius.
    _stats = dynamic_cast<const IAttackStats*>(unit.GetUnitStats());
    _scanMask = unit.GetEnemyMask();
}

void PhysicsScanner::OnFixedUpdate() {
    if (!Time::IsPast(_nextScanTime)) return;
    // Set before the check, so a refused scan also waits a full interval.
    _nextScanTime = Time::Now() + _scanInterval;
    if (!IsScanAllowed()) return;
    const Collider* found = Scan();
    // IsScanAllowed has made sure of the unit and its attack, so neither is checked again. Finding
    // nobody clears the target.
    _unit->GetAttackable()->SetTarget(found ? found->GetObject().GetComponent<IDamageable>() : nullptr);
}

bool PhysicsScanner::IsScanAllowed() const {
    const IAttack* attack = _unit ? _unit->GetAttackable() : nullptr;
    if (!attack) return false;
    switch (_scanAllow) {
    case EScanAllow::None: return false;
    case EScanAllow::NoTarget: return !attack->HasTarget();
    // Stricter than NoTarget: an attack still under way after its target is gone is finished
    // first.
    case EScanAllow::NotAttacking: return !attack->HasTarget() && !attack->IsAttacking();
    // Here a target may be held already; the scan replaces or clears it once it is out of range.
    case EScanAllow::OutOfAttackRange: return !attack->IsAttacking() && !attack->IsTargetInAttackRange();
    }
    return false;
}

Vec3 PhysicsScanner::GetScanPoint() const {
    if (_scanPoint == EScanPoint::Player) {
        // Without a game or a local player the search falls back to the scanner's own place.
        if (const IPlayerGo* player = _unit->GetGame() ? _unit->GetGame()->GetLocalPlayer() : nullptr) return player->GetUnitObject().GetTransform().GetPosition();
    }
    return GetTransform().GetPosition();
}

// The attack range is read anew for each scan, so a change in the stats counts from the next one.
float PhysicsScanner::GetScanRadius() const { return _radius == EScanRadius::ScanRadius || !_stats ? _scanRadius : _stats->GetTotalAttackRange(); }

Collider* PhysicsScanner::Scan() {
    if (_scanPoint == EScanPoint::None || _radius == EScanRadius::None) return nullptr;
    const Vec3 point = GetScanPoint();
    const float radius = GetScanRadius();
    switch (_scanAlgorithm) {
    case EScanAlgorithm::None: return nullptr;
    case EScanAlgorithm::First: return Physics::Get().FindInCircle(Vec2(point), radius, _scanMask);
    case EScanAlgorithm::Nearest: return ScanNearest(point, radius);
    case EScanAlgorithm::Random: return ScanRandomly(point, radius);
    }
    return nullptr;
}

Collider* PhysicsScanner::ScanNearest(Vec3 point, float radius) {
    const size_t count = Physics::Get().FindAllInCircle(Vec2(point), radius, _scanMask, _cols);
    Collider* nearest = nullptr;
    float nearestDistance = 0.0f;
    for (size_t i = 0; i < count; ++i) {
        const float distance = glm::distance2(_cols[i]->GetTransform().GetPosition(), point);
        // The first hit is always taken, whatever the starting distance. Squares are enough to
        // compare: 3 and 4 away give 9 and 16. On a tie the earlier one stays.
        if (nearest && distance >= nearestDistance) continue;
        nearest = _cols[i];
        nearestDistance = distance;
    }
    return nearest;
}

Collider* PhysicsScanner::ScanRandomly(Vec3 point, float radius) {
    const size_t count = Physics::Get().FindAllInCircle(Vec2(point), radius, _scanMask, _cols);
    return count > 0 ? _cols[static_cast<size_t>(Random::Range(0, static_cast<int32_t>(count)))] : nullptr;
}
