/*
 * Deals the damage of a laser on a timer. Activate sets the first time, and OnFixedUpdate sets the
 * next one before it calls Strike, which subclasses replace to choose other victims or to change
 * the damage. Each hit goes through the laser's own damage processor and then raises its
 * OnDamagedEvent.
 */
#include "combat/beams/LaserDamageHandlers.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IDamageable.h"
#include "engine/core/Math.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "framework/PlaneMath.h"

#include <algorithm>
#include <limits>

void LaserDamageHandler::Activate() {
    SetEnabled(true);
    _nextDamageTime = Time::Now() + GetFirstDelay();
}

void LaserDamageHandler::OnFixedUpdate() {
    if (!Time::IsPast(_nextDamageTime)) return;
    _nextDamageTime = Time::Now() + GetNextDelay();
    Strike();
}

void LaserDamageHandler::Strike() {
    if (IDamageable* target = _laser->GetTarget()) Hit(*target);
}

void LaserDamageHandler::Hit(IDamageable& target) {
    _laser->GetDamageProcessor().ProcessDamage(target);
    _laser->OnDamagedEvent();
}

// ---- a box

void LaserBoxAreaDamageHandler::Fields(FieldVisitor& fields) {
    LaserDamageHandler::Fields(fields);
    fields("damageDelay", _damageDelay)("boxSize", _boxSize);
}

float LaserBoxAreaDamageHandler::GetNextDelay() const {
    // Without an interval the next time is infinitely far away, so the box strikes once per
    // activation.
    return GetDamageInterval() > 0.0f ? GetDamageInterval() : std::numeric_limits<float>::infinity();
}

void LaserBoxAreaDamageHandler::Strike() {
    const Vec2 start(GetLaser().GetStartPoint());
    const Vec2 way = Vec2(GetLaser().GetEndPoint()) - start;
    // The box is centred halfway along the beam: from (0, 0) to (4, 0) its centre is (2, 0),
    // whatever its size.
    const std::vector<Collider*> found =
        Physics::Get().FindAllInBox(start + way * 0.5f, _boxSize, GameUtils::ToAngleFromDirection(way), GetLaser().GetTargetMask());
    for (size_t i = found.size(); i-- > 0;) {
        if (auto* target = found[i]->GetObject().GetComponent<IDamageable>()) Hit(*target);
    }
}

// ---- growing

void LaserIncreaseDamageHandler::Fields(FieldVisitor& fields) {
    LaserDamageHandler::Fields(fields);
    fields("damageMultiplierIncrease", _damageMultiplierIncrease)("maxDamageMultiplier", _maxDamageMultiplier);
}

void LaserIncreaseDamageHandler::Activate() {
    LaserDamageHandler::Activate();
    // The processor must hold its refreshed damage by now, as every later step is reckoned from
    // this value.
    _oldDamage = static_cast<double>(GetLaser().GetDamageProcessor().GetDamage());
    _currentDamageMultiplier = 1.0;
}

void LaserIncreaseDamageHandler::Strike() {
    // Hits first and grows afterwards, so the first hit does the plain damage. With a damage of
    // 100, an increase of 0.5 and a maximum of 2, the hits do 100, 150, 200 and 200 again.
    LaserDamageHandler::Strike();
    _currentDamageMultiplier = std::min(_currentDamageMultiplier + _damageMultiplierIncrease, _maxDamageMultiplier);
    // It stays there until the owner refreshes it before the next shot.
    GetLaser().GetDamageProcessor().SetDamage(ToInt64(_oldDamage * _currentDamageMultiplier));
}
