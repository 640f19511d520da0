/*
 * Steers a hero through its follow movement and its attack, once per update while enabled. With no
 * target it stops following, in range it stops and strikes, and out of range it follows the
 * target's object.
 */
#include "battle/units/PlayerController.h"

#include "battle/movement/UnitFollowMovement.h"
#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Time.h"

#include <stdexcept>

void PlayerController::Initialize(WorldUnit& unit) {
    _player = &unit;
    _movement = dynamic_cast<UnitFollowMovement*>(unit.GetMovement());
    if (!_movement || !unit.GetAttackable()) throw std::logic_error("PlayerController :: it leads who can follow and strike: " + GetObject().GetName());
}

void PlayerController::OnUpdate() {
    IAttack& attack = *_player->GetAttackable();
    // While a strike runs or the next isn't due, even the follow target stays as it was.
    if (attack.IsAttacking() || !Time::IsDue(attack.GetNextAttackTime())) return;
    IDamageable* target = attack.GetTarget();
    if (!target) {
        if (_movement->IsFollowing()) _movement->SetFollowTarget(nullptr);
    } else if (attack.IsTargetInAttackRange()) {
        if (_movement->IsFollowing()) _movement->SetFollowTarget(nullptr);
        attack.Attack();
    } else if (SceneObject& object = target->GetUnit().GetObject(); _movement->GetFollowTarget() != &object) {
        _movement->SetFollowTarget(&object);
    }
}
