/*
 * Pushes units in a straight line, away from a caster or from a point. SetTarget derives the push
 * from the caster's place, while DoKnockback gives each unit one away from its centre instead.
 * Move then applies that velocity unchanged and shows the unit idle.
 */
#include "combat/effects/KnockbackEffect.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/IEffectable.h"
#include "battle/effects/VFX.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IMovement.h"
#include "battle/units/WorldUnit.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void KnockbackEffect::DoKnockback(float knockbackRadius, LayerMask targetMask, const EntitySpawn& vfxSpawn, const SceneObject& knockbackPoint,
                                  IDamageProcessor* damageProcessor, const KnockbackEffectGenerator& knockbackGenerator, EntityRef<WorldUnit> caster) {
    const Vec3 center = knockbackPoint.GetTransform().GetPosition();
    for (Collider* collider : Physics::Get().FindAllInCircle(center, knockbackRadius, targetMask)) {
        WorldUnit* unit = collider->GetObject().GetComponent<WorldUnit>();
        if (!unit) continue;
        if (damageProcessor && unit->GetDamageable()) damageProcessor->ProcessDamage(*unit->GetDamageable());
        if (!unit->GetEffectable()) continue;
        const auto knockback = knockbackGenerator.Generate();
        knockback->SetCaster(caster);
        unit->GetEffectable()->ApplyEffect(knockback);
        // This comes after ApplyEffect because SetTarget writes the same vector, and a later call
        // of it would undo this one. Only x and y count: a unit at (3, 4) with the centre at the
        // origin gets (4.8, 6.4, 0).
        knockback->SetMoveVector(Vec2(unit->GetTransform().GetPosition()) - Vec2(center));
    }
    VFX::SpawnAsync(vfxSpawn, center);
}

void KnockbackEffect::SetTarget(IEffectable& target) {
    MovementEffect::SetTarget(target);
    // SetCaster has to come before this, since without a caster the push is zero.
    const WorldUnit* caster = GetCaster();
    _moveVector = caster ? Normalized(GetPlace() - caster->GetTransform().GetPosition()) * SPEED : Vec3(0.0f);
}

bool KnockbackEffect::Apply() {
    const IMovement* movement = GetTarget().GetMovement();
    // Checked before MovementEffect::Apply, which adds this effect with its own order of 4. A
    // highest order of 2, a hold, lets the push begin; 4 or 5 refuses it.
    return movement && movement->GetHighestMovementOrder() <= HIGHEST_ORDER && MovementEffect::Apply();
}

void KnockbackEffect::Move() {
    MoveBy(_moveVector);
    Show(EAnimatorState::Idle);
}
