/*
 * Decides where a pet walks next: near its target, near or behind its summoner, or in a ring about
 * the tree. The states only hand destinations to the pet's movement; the transitions between them
 * are added from outside and ask them about distance and time. Following also swaps the pet's base
 * speed while it hurries, and puts it back on leaving.
 */
#include "battle/ai/pets/PetStates.h"

#include "battle/tree/IDeathTree.h"
#include "battle/tree/ISummoner.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldPet.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "framework/Chance.h"
#include "progression/equipment/PetStats.h"
#include "progression/stats/UnitStatNames.h"

#include <glm/gtx/norm.hpp>

/// Seconds in which a chasing pet keeps its aim.
static constexpr double AimInterval = 0.5;
/// Around a chased target.
static constexpr float AimRadius = 2.0f;

static Vec3 GetPlaceAround(const SceneObject& object, float radius) {
    return Vec3(GameUtils::GetRandomPointInsideCircle(Vec2(object.GetTransform().GetPosition()), radius), 0.0f);
}

static float GetSqrDistance(const SceneObject& object, Vec3 place) { return glm::distance2(Vec2(object.GetTransform().GetPosition()), Vec2(place)); }

// ---- PetChaseState

bool PetChaseState::IsTimeToChase() const { return Time::IsDue(_nextUpdateTime); }

void PetChaseState::EnterState() {
    // A timer left over from the last chase would otherwise make UpdateDestination return without
    // a destination.
    _nextUpdateTime = Time::Now();
    const IDamageable* target = GetAttack().GetTarget();
    _targetT = target ? &target->GetUnit().GetObject() : nullptr;
    UpdateDestination();
}

void PetChaseState::UpdateDestination() {
    if (!_targetT || !IsTimeToChase()) return;
    _nextUpdateTime = Time::Now() + AimInterval;
    GetMovement().SetDestination(GetPlaceAround(*_targetT, AimRadius));
}

// ---- PetFollowState

PetFollowState::PetFollowState(WorldPet& pet, float followDistance, float maxFollowDistance, float backFollowSpeed, SceneObject* followTarget)
    : UnitWalkState(pet), _followDistance(followDistance), _maxFollowDistanceSqr(maxFollowDistance * maxFollowDistance), _backFollowSpeed(backFollowSpeed), _followTarget(followTarget) {}

// Not a mere question: EnterState relies on the stored answer. Distances are compared squared and
// without height. With a limit of 5, a pet 3 to the side and 4 below is at 9 + 16 = 25, which is
// not less than 25, so it is too far.
bool PetFollowState::IsInMaxFollowDistance() {
    // Nobody who has gone can be lost.
    return _isInMaxFollowDistance = !_followTarget || GetSqrDistance(*_followTarget, GetPosition()) < _maxFollowDistanceSqr;
}

// With an own speed of 3 and a hurry of 8, true keeps the 3 and sets 8; false finds 8 and restores
// 3. Had the base become 4 meanwhile, it would stay 4.
void PetFollowState::SetBack(bool isBack) {
    // Once more it would take the hurry for its own speed.
    if (_isBack == isBack) return;
    _isBack = isBack;
    UnitStat* speed = _obj.GetPetStats()->GetStatCollection().GetStatByName(UnitStatNames::MoveSpeed);
    if (isBack) {
        _oldBaseSpeed = speed->GetBaseValue();
        speed->SetBaseValue(_backFollowSpeed);
        // Otherwise it has awakened meanwhile, and gained another one.
    } else if (speed->GetBaseValue() == double(_backFollowSpeed)) {
        speed->SetBaseValue(_oldBaseSpeed);
    }
}

void PetFollowState::EnterState() {
    // Before the first entry nothing may have been measured, and the initial false would make the
    // pet hurry for no reason.
    if (_isFirstEnter) IsInMaxFollowDistance();
    _isFirstEnter = false;
    if (!_isInMaxFollowDistance) SetBack(true);
    UpdateDestination();
}

void PetFollowState::Tick() {
    if (!GetMovement().IsArrived()) return;
    SetBack(!IsInMaxFollowDistance());
    UpdateDestination();
}

void PetFollowState::ExitState() {
    // Without this the next state would run at the hurrying speed.
    SetBack(false);
    UnitWalkState::ExitState();
}

void PetFollowState::UpdateDestination() {
    if (_followTarget) GetMovement().SetDestination(GetPlaceAround(*_followTarget, _followDistance));
}

// ---- PetBehindFollowState

bool PetBehindFollowState::IsInMaxFollowDistance() const { return !_followTarget || GetSqrDistance(*_followTarget, GetPosition()) < _maxFollowDistanceSqr; }

void PetBehindFollowState::UpdateDestination() {
    if (_followTarget) GetMovement().SetDestination(_followTarget->GetTransform().GetPosition() + Vec3(0.0f, _yOffset, 0.0f));
}

// ---- PetWanderState

void PetWanderState::UpdateDestination() {
    const IDeathTree* tree = _obj.GetSummoner() ? _obj.GetSummoner()->GetDeathTree() : nullptr;
    const Vec2 center = tree ? Vec2(tree->GetDamageable().GetUnit().GetTransform().GetPosition()) : Vec2(0.0f);
    // The offset is drawn for each axis. A radius of 5 with an offset of 0.5 gives places roughly
    // 4.3 to 5.7 from the centre, as the corner of the offset square lies about 0.7 out.
    const Vec2 offset{Random::Range(-_randOffset, _randOffset), Random::Range(-_randOffset, _randOffset)};
    GetMovement().SetDestination(Vec3(GameUtils::GetRandomPointOnCircleEdge(center, _wanderRadius) + offset, 0.0f));
}
