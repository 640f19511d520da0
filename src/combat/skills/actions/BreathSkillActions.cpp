/*
 * Launches a breath through a damage object spawner, and in the ultimate variant follows it with a
 * knockback. BaseBreath owns the spawner: Bind gives it the caster, UpdateValues refreshes its
 * damage, and BreatheRoutine waits, aims, spawns and then holds the skill loop for the breath's
 * life span. Both actions await that one routine with their own delay and point.
 */
#include "combat/skills/actions/BreathSkillActions.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/objects/DoStats.h"
#include "combat/skills/actions/UnitPoints.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/IDamageObjectSpawner.h"
#include "framework/PlaneMath.h"

BaseBreath::BaseBreath(const SkillActionGenerator& generator, const DamageObjectSpawnerGenerator& spawnerGenerator)
    : SkillAction(generator), _damageObjectSpawner(spawnerGenerator.GenerateDamageObjectSpawner()) {}

// Defined here, where IDamageObjectSpawner is a complete type, as the unique_ptr must be able to
// delete it.
BaseBreath::~BaseBreath() = default;

void BaseBreath::Bind(WorldUnit& unit) { _damageObjectSpawner->SetUnit(unit); }

void BaseBreath::UpdateValues() {
    // A spawner may come without a damage processor; then there is nothing to refresh.
    if (IDamageProcessor* damage = _damageObjectSpawner->GetDOInitializationArgs().damageProcessor.get()) damage->UpdateValues();
}

Routine BaseBreath::BreatheRoutine(float launchDelay, int32_t pointChildIndex) {
    SetSkillLoop(true);
    co_await Seconds(launchDelay);
    // Aimed after the delay, so the breath goes to where the target is at launch, not where it was
    // at the start of the cast.
    Aim(pointChildIndex);
    co_await _damageObjectSpawner->SpawnRoutine();
    co_await Seconds(_damageObjectSpawner->GetDOStats().lifeSpan);
    SetSkillLoop(false);
}

void BaseBreath::Aim(int32_t pointChildIndex) {
    const WorldUnit& unit = GetUnit();
    const Vec3 point = GetPointOf(unit, pointChildIndex).GetTransform().GetPosition();
    const IDamageable* target = unit.GetAttackable() ? unit.GetAttackable()->GetTarget() : nullptr;
    const Vec3 direction = target ? target->GetUnit().GetTransform().GetPosition() - point : unit.GetForward();
    const Vec3 angles = ToDegrees(unit.GetTransform().GetRotation());
    _damageObjectSpawner->SetSpawnPosition(point);
    // Only the z angle follows the direction; x and y stay as the caster has them. From a point at
    // (2, 0) to a target at (5, 2) the direction is (3, 2).
    _damageObjectSpawner->SetSpawnRotation(FromDegrees({angles.x, angles.y, GameUtils::ToAngleFromDirection(Vec2(direction))}));
}

void BreathSkillAction::Settings::Fields(FieldVisitor& fields) {
    fields("launchDelay", launchDelay)("launchPointChildIndex", launchPointChildIndex)("damageObjectSpawnerGenerator", damageObjectSpawnerGenerator);
}

void UltimateBreathSkillAction::Settings::Fields(FieldVisitor& fields) {
    fields("breathPointChildIndex", breathPointChildIndex)("breathLaunchDelay", breathLaunchDelay)("damageObjectSpawnerGenerator", damageObjectSpawnerGenerator);
    fields("knockbackRadius", knockbackRadius)("landingPointChildIndex", landingPointChildIndex)("knockbackDelay", knockbackDelay);
    fields("landingVFXSpawn", landingVFXSpawn)("knockbackGenerator", knockbackGenerator);
}

Routine UltimateBreathSkillAction::MainRoutine() {
    // This returns only after the breath's life span. With a launch delay of 1, a life span of 3
    // and a knockback delay of 0.5, the push comes at least 4.5 seconds into the cast.
    co_await BreatheRoutine(_settings.breathLaunchDelay, _settings.breathPointChildIndex);
    co_await Seconds(_settings.knockbackDelay);
    KnockbackEffect::DoKnockback(_settings.knockbackRadius, GetUnit().GetEnemyMask(), _settings.landingVFXSpawn, GetPointOf(GetUnit(), _settings.landingPointChildIndex),
                                 nullptr, *_settings.knockbackGenerator, GetUnit());
}
