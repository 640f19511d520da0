/*
 * Sends a unit from one random point of a rectangle to the next, without end. Initialize starts
 * the first leg, and each completed tween calls SetDestination for another. OnCreate must have run
 * before, as it finds the unit and the animator that both of them use.
 */
#include "combat/modules/RandomMovement.h"

#include "battle/units/WorldUnit.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/core/Random.h"

void RandomMovement::OnCreate() {
    _unit = GetObject().GetComponent<WorldUnit>();
    _animator = GetObject().GetComponentBelow<Animator>();
}

void RandomMovement::Initialize(Vec2 boundMin, Vec2 boundMax, int layer) {
    _boundMin = boundMin;
    _boundMax = boundMax;
    GetObject().SetLayerOfTree(layer);
    _animator->SetEnabled(true);
    _animator->SetFloat("MoveSpeed", _moveSpeed);
    SetDestination();
}

void RandomMovement::SetDestination() {
    const Vec3 destination(Random::Range(_boundMin.x, _boundMax.x), Random::Range(_boundMin.y, _boundMax.y), 0.0f);
    // Looks only left or right; a destination with the same x counts as left.
    _unit->UpdateForward({destination.x > GetPlace().x ? 1.0f : -1.0f, 0.0f, 0.0f});
    // A tween that accepts the new goal is used again; otherwise one is built below.
    if (_tweener.GoTo(destination)) return;
    // The speed sets the time, not the duration of 0: at 2 units a second, a leg of 6 units takes
    // 3 seconds.
    _tweener = Tweens::To(*this, &RandomMovement::GetPlace, &RandomMovement::SetPlace, destination, 0.0f)
                   .SetSpeed(_moveSpeed)
                   .SetEase(EEase::Linear)
                   .OnComplete(*this, [this] { SetDestination(); })
                   .Keep();
}

Vec3 RandomMovement::GetPlace() const { return GetTransform().GetPosition(); }
void RandomMovement::SetPlace(Vec3 place) { GetTransform().SetPosition(place); }
