/*
 * Spawns a shield at the caster, adds it to the caster's health, waits out its duration and then
 * makes it explode. Bind fills the arguments that the shield is spawned with, and UpdateValues
 * refreshes their damage processor before a run.
 */
#include "combat/skills/actions/ShieldSkillAction.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/game/Game.h"
#include "battle/health/ExtendableDamageable.h"
#include "battle/units/IAnimator.h"
#include "battle/units/WorldUnit.h"

void ShieldSkillAction::Settings::Fields(FieldVisitor& fields) {
    fields("shieldSpawn", shieldSpawn)("shieldStartDelay", shieldStartDelay)("shieldFinishDelay", shieldFinishDelay);
    fields("damageProcessorGenerator", damageProcessorGenerator);
}

void ShieldSkillAction::Bind(WorldUnit& unit) {
    _args.targetMask = unit.GetEnemyMask();
    _args.damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit);
}

void ShieldSkillAction::UpdateValues() { _args.damageProcessor->UpdateValues(); }

Routine ShieldSkillAction::MainRoutine() {
    WorldUnit& unit = GetUnit();
    auto* health = dynamic_cast<ExtendableDamageable*>(unit.GetDamageable());
    // Without health that can take a shield, the skill ends before anything is spawned or
    // animated.
    if (!health) co_return;
    SetSkillLoop(true);
    if (_settings.shieldStartDelay > 0.0f) co_await Seconds(_settings.shieldStartDelay);
    auto& shield = dynamic_cast<Shield&>(unit.GetGame()->SpawnGameEntity(_settings.shieldSpawn, unit.GetTransform().GetPosition(), &_args));
    _shield = shield;
    health->AddShield(shield);
    co_await Seconds(shield.GetDuration());
    unit.GetAnimator().SetLoop("LoopSkill", false);
    if (_settings.shieldFinishDelay > 0.0f) co_await Seconds(_settings.shieldFinishDelay);
    // The shield may have gone during the waits, so the reference is tested rather than the local
    // variable used.
    if (_shield) _shield->Explode();
}

void ShieldSkillAction::CleanUp() {
    // Removes a shield that is still there, for instance when the skill is cut short before the
    // explosion.
    if (Shield* shield = std::exchange(_shield, {}).Get()) shield->Despawn(true);
}
