/*
 * Spawns an attack agent on the caster and lets it take over the caster's attack for a time.
 * UpdateValues resets interval and scale, MainRoutine hands them to the agent with the damage
 * processor and then merely waits, and CleanUp gives the attack back and despawns the agent.
 */
#include "combat/skills/actions/Hollow.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/game/Game.h"
#include "battle/units/WorldUnit.h"
#include "combat/damage/ISkillDamageProcessor.h"
#include "framework/TransformExtension.h"
#include "progression/skills/ISkill.h"

void Hollow::Settings::Fields(FieldVisitor& fields) {
    fields("duration", duration)("attackInterval", attackInterval)("hollowSpawn", hollowSpawn)("damage", damage)("damageScale", damageScale);
    fields("damageProcessorGenerator", damageProcessorGenerator);
}

void Hollow::Bind(WorldUnit& unit) { _damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit); }

void Hollow::UpdateValues() {
    _damageProcessor->UpdateValues();
    _attackInterval = _settings.attackInterval;
    _damageScale = _settings.damageScale;
}

Routine Hollow::MainRoutine() {
    _unitAttack = dynamic_cast<ExtendableAttack*>(GetUnit().GetAttackable());
    // Also ends here when the unit has no attack at all. No agent is spawned then, so CleanUp
    // finds nothing to do.
    if (!_unitAttack) co_return;
    auto& agent = dynamic_cast<AttackAgent&>(GetUnit().GetGame()->SpawnGameEntity(_settings.hollowSpawn));
    _attackAgent = agent;
    TransformExtension::SetParentAndResetPosRot(agent.GetObject(), &GetUnit().GetObject());
    agent.SetAttackInterval(_attackInterval);
    agent.SetDamageScale(_damageScale);
    agent.SetDamageProcessor(_damageProcessor);
    _unitAttack->SetAttackAgent(&agent);
    co_await Seconds(_settings.duration);
}

void Hollow::CleanUp() {
    // Emptied first, so that a second call does nothing.
    AttackAgent* agent = std::exchange(_attackAgent, {}).Get();
    if (!agent) return;
    // Another one may have taken over since.
    if (_unitAttack && _unitAttack->GetAttackAgent() == agent) _unitAttack->SetAttackAgent(nullptr);
    agent->Despawn(true);
}

void SkillHollow::Bind(WorldUnit& unit) {
    Hollow::Bind(unit);
    ISkillDamageProcessor::SetSkill(&GetDamageProcessor(), &GetSkill());
}

void SkillHollow::UpdateValues() {
    Hollow::UpdateValues();
    const int32_t awakening = GetSkill().GetAwakening();
    _settings.tables.SetEffectProcessor(GetDamageProcessor(), awakening);
    if (!_settings.tables.overrideAwakeningStats) return;
    // Added to values the base has just reset, so nothing piles up. A scale of 1 with a bonus of
    // 0.5 gives 1.5 each time.
    _damageScale += GetAtAwakening(_settings.tables.awakeningStats.damageScale, awakening);
    // Also a sum: quicker attacks need negative entries, as 2 and -0.5 give 1.5.
    _attackInterval += GetAtAwakening(_settings.tables.awakeningStats.attackInterval, awakening);
}
