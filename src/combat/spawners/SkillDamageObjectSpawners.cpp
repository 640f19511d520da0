/*
 * Gives a skill's objects their place, and their strength from the skill's awakening. SetSkill
 * comes first, then SetUnit, which hands the skill to the new processors, then UpdateValues before
 * each round. UpdateValues starts from the authored stats, adds what the awakening tables give and
 * passes the result on to the processor. The three spawners share this path and differ in how many
 * arguments they refresh and in whether the damage multiplier is applied.
 */
#include "combat/spawners/SkillDamageObjectSpawners.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/entities/DefaultRotation.h"
#include "battle/units/IAttack.h"
#include "battle/units/WorldUnit.h"
#include "combat/damage/ISkillDamageProcessor.h"
#include "engine/core/Math.h"
#include "framework/Chance.h"
#include "framework/TransformExtension.h"
#include "progression/skills/ISkill.h"

#include <cmath>

// ---- their place

Vec3 SkillSpawnPlace::GetPosition(const WorldUnit& unit) const {
    const Vec3 position = unit.GetTransform().GetPosition();
    switch (_generator.GetSpawnPoint()) {
    case EObjectSpawnPoint::Random: return Vec3(GameUtils::GetRandomPointInsideCircle(Vec2(position), _generator.GetRandomRadius()), 0.0f);
    case EObjectSpawnPoint::Attached: return position;
    case EObjectSpawnPoint::AttackPoint: {
        // A unit that can't attack, or has no attack point, uses its own position.
        const SceneObject* point = unit.GetAttackable() ? unit.GetAttackable()->GetAttackPoint() : nullptr;
        return point ? point->GetTransform().GetPosition() : position;
    }
    default: return Vec3(0.0f);
    }
}

Quat SkillSpawnPlace::GetRotation(const WorldUnit& unit) const {
    if (_generator.GetSpawnRotation() != EObjectSpawnRotation::Forward) return DefaultRotation;
    const Vec3 angles = ToDegrees(unit.GetTransform().GetRotation());
    // Only z follows the way the unit faces: a forward of (0, 1) gives 90 degrees. The tilt in x
    // and y stays that of the unit.
    return FromDegrees({angles.x, angles.y, glm::degrees(std::atan2(unit.GetForward().y, unit.GetForward().x))});
}

void SkillSpawnPlace::Attach(WorldGameEntity& object, WorldUnit& unit) const {
    // Runs on an object that already exists; from then on it moves with the unit.
    if (_generator.GetSpawnPoint() == EObjectSpawnPoint::Attached) TransformExtension::SetParentAndResetPosRot(object.GetObject(), &unit.GetObject());
}

// ---- how they grow

/// From the authored stats each time, or they would grow with every cast.
static void Refresh(DamageObjectInitializationArgs& args, const DoStats& authored, const DOAwakeningTables& tables, int32_t awakening, bool multipliesDamage) {
    // Before SetUnit, or where the data names no processor and none was given, there is nothing to
    // refresh.
    if (!args.damageProcessor) return;
    IDamageProcessor& processor = *args.damageProcessor;
    // Has to come before the multiplication, which reads the processor's damage and writes it
    // back.
    processor.UpdateValues();
    *args.doStats = authored;
    tables.AddValueTo(*args.doStats, awakening);
    // 0 counts as no multiplier, so the damage stays; 1.5 turns 200 into 300.
    if (multipliesDamage && args.doStats->damageMultiplier != 0.0) processor.SetDamage(ToInt64(args.doStats->damageMultiplier * static_cast<double>(processor.GetDamage())));
    tables.SetEffectProcessor(processor, awakening);
}

void SkillDamageObjectSpawner::SetUnit(WorldUnit& unit) {
    DamageObjectSpawner::SetUnit(unit);
    // After the base, because binding the unit may have put a new processor into the arguments.
    ISkillDamageProcessor::SetSkill(_args->damageProcessor.get(), _skill);
}

void SkillDamageObjectSpawner::UpdateValues() { Refresh(*_args, _skillGenerator.GetDOStats(), _skillGenerator.GetTables(), _skill->GetAwakening(), true); }

void SkillMultipleDamageObjectSpawner::SetUnit(WorldUnit& unit) {
    MultipleDamageObjectSpawner::SetUnit(unit);
    for (size_t i = 0; i < GetObjectCount(); ++i) ISkillDamageProcessor::SetSkill(GetArgsAt(i).damageProcessor.get(), _skill);
}

void SkillMultipleDamageObjectSpawner::UpdateValues() {
    // Each object grows from its own authored stats, but all with the same tables and awakening.
    for (size_t i = 0; i < GetObjectCount(); ++i) Refresh(GetArgsAt(i), _skillGenerator.GetMultipleDOStats()[i], _skillGenerator.GetTables(), _skill->GetAwakening(), true);
}

void SkillScannableDamageObjectSpawner::SetUnit(WorldUnit& unit) {
    ScannableDamageObjectSpawner::SetUnit(unit);
    ISkillDamageProcessor::SetSkill(_args->damageProcessor.get(), _skill);
}

void SkillScannableDamageObjectSpawner::UpdateValues() {
    // Once the unit is gone, the last scan point stays.
    if (GetUnit()) SetScanPoint(GetUnit()->GetTransform().GetPosition());
    // Here the multiplier stays in the stats and is not worked into the processor's damage.
    Refresh(*_args, _skillGenerator.GetDOStats(), _skillGenerator.GetTables(), _skill->GetAwakening(), false);
}
