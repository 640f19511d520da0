/*
 * Chooses the place for each kind of hole and prepares its damage before a run. Each UpdateValues
 * calls its base first, which sets duration and explosion anew from the settings, and then adds
 * its own part. MainRoutine waits for a fixed step, picks the place and hands it to OpenRoutine.
 */
#include "combat/skills/actions/BlackHole.h"

#include "combat/damage/ISkillDamageProcessor.h"
#include "combat/spawners/DamageObjectSpawner.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "engine/physics/Collider.h"
#include "progression/skills/ISkill.h"

void BlackHole::Settings::Fields(FieldVisitor& fields) {
    BaseBlackHole::Settings::Fields(fields);
    fields("targetScan", targetScan)("controlAnimator", controlAnimator)("updateDamageProcessorValue", updateDamageProcessorValue);
}

void BlackHole::UpdateValues() {
    BaseBlackHole::UpdateValues();
    if (_settings.updateDamageProcessorValue && GetDamageProcessor()) GetDamageProcessor()->UpdateValues();
}

void EnemyBlackHole::UpdateValues() {
    BlackHole::UpdateValues();
    if (GetDamageProcessor()) GetDamageProcessor()->UpdateValues();
}

Routine BlackHole::MainRoutine() {
    co_await NextFixedStep();
    // Nothing here switches it off; Finish does, when the run ends or is cut off.
    if (_settings.controlAnimator) SetSkillLoop(true);
    const Collider* target = _settings.targetScan ? FindTarget() : nullptr;
    // A scan that finds nobody falls back to the caster. The place is passed by value, so the
    // target may vanish while the hole is open.
    co_await OpenRoutine(Vec2((target ? target->GetTransform() : GetUnit().GetTransform()).GetPosition()));
}

void CadaverBlackHole::UpdateValues() {
    BaseBlackHole::UpdateValues();
    if (GetDamageProcessor()) GetDamageProcessor()->UpdateValues();
}

Routine CadaverBlackHole::MainRoutine() {
    co_await NextFixedStep();
    // With no target the routine ends here, and the action still reports its end.
    if (const Collider* target = FindTarget()) co_await OpenRoutine(Vec2(target->GetTransform().GetPosition()));
}

int64_t SkillCadaverBlackHole::Settings::GetDamageAt(int32_t level) const {
    // An authored damage of 50 and a table value of 20 give 70.
    return blackHoleDOSpawnerGenerator->GetDOStats().damage + tables.levelStats.damage.GetValueAt(level);
}

void SkillCadaverBlackHole::Bind(WorldUnit& unit) {
    CadaverBlackHole::Bind(unit);
    // Needs the skill to be set before the caster, as GetSkill dereferences it.
    ISkillDamageProcessor::SetSkill(GetDamageProcessor(), &GetSkill());
}

void SkillCadaverBlackHole::UpdateValues() {
    CadaverBlackHole::UpdateValues();
    const int32_t awakening = GetSkill().GetAwakening();
    if (GetDamageProcessor()) _settings.tables.SetEffectProcessor(*GetDamageProcessor(), awakening);
    // From the authored numbers each time, or they would grow with every cast.
    GetSpawner().GetDOStats() = _settings.blackHoleDOSpawnerGenerator->GetDOStats();
    if (!_settings.tables.overrideAwakeningStats) return;
    const AwakeningStats& awakened = _settings.tables.awakeningStats;
    // Added to what the base has just set: 5 authored and 1.5 from the table give 6.5 at each
    // cast, not 8 at the second.
    _duration += GetAtAwakening(awakened.duration, awakening);
    GetSpawner().GetDOStats().damageScale += GetAtAwakening(awakened.damageScale, awakening);
    // Awakening can add an explosion but not take an authored one away.
    _hasExplosion |= GetAtAwakening(awakened.hasExplosion, awakening);
}
