/*
 * Plays the skill animation, waits for the launch moment, then spawns a wave at a point of the
 * caster's body and launches it with the caster's damage processor. Bind creates that processor,
 * so it has to come before UpdateValues and MainRoutine.
 */
#include "combat/skills/actions/ShockWaveSkillAction.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/game/Game.h"
#include "battle/units/IAnimator.h"
#include "battle/units/WorldUnit.h"
#include "combat/objects/ShockWave.h"
#include "combat/skills/actions/UnitPoints.h"

void ShockWaveSkillAction::Settings::Fields(FieldVisitor& fields) {
    fields("launchDelay", launchDelay)("launchPointChildIndex", launchPointChildIndex)("shockWaveSpawn", shockWaveSpawn);
    fields("damageProcessorGenerator", damageProcessorGenerator);
}

void ShockWaveSkillAction::Bind(WorldUnit& unit) { _damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit); }

void ShockWaveSkillAction::UpdateValues() { _damageProcessor->UpdateValues(); }

Routine ShockWaveSkillAction::MainRoutine() {
    WorldUnit& unit = GetUnit();
    unit.GetAnimator().SetState(EAnimatorState::Skill);
    co_await Seconds(_settings.launchDelay);
    // Read after the delay, so the wave starts from where the point is now, not where it was when
    // the animation began.
    const Vec3 place = GetPointOf(unit, _settings.launchPointChildIndex).GetTransform().GetPosition();
    auto& wave = dynamic_cast<ShockWave&>(unit.GetGame()->SpawnGameEntity(_settings.shockWaveSpawn, place));
    wave.Launch(unit, _damageProcessor);
    // The skill lasts as long as its wave.
    co_await Seconds(wave.GetLifeTime());
}
