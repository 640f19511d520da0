/*
 * Delivers knockbacks around the caster, either once after a delay or in pulses while it moves.
 * BaseKnockback holds the damage processor and does the blow in Strike, and the subclasses decide
 * when to call it. Both wait for a fixed step just before striking.
 */
#include "combat/skills/actions/KnockbackSkillActions.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IMovement.h"
#include "battle/units/WorldUnit.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "combat/skills/actions/UnitPoints.h"
#include "engine/core/Time.h"

void BaseKnockback::Settings::Fields(FieldVisitor& fields) {
    fields("knockbackRadius", knockbackRadius)("knockbackPointChildIndex", knockbackPointChildIndex);
    fields("damageProcessorGenerator", damageProcessorGenerator)("knockbackGenerator", knockbackGenerator)("vfxSpawn", vfxSpawn);
}

void BaseKnockback::Bind(WorldUnit& unit) { _damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit); }

void BaseKnockback::UpdateValues() { _damageProcessor->UpdateValues(); }

void BaseKnockback::Strike() {
    KnockbackEffect::DoKnockback(_settings.knockbackRadius, GetUnit().GetEnemyMask(), _settings.vfxSpawn, GetPointOf(GetUnit(), _settings.knockbackPointChildIndex),
                                 _damageProcessor.get(), *_settings.knockbackGenerator, GetUnit());
}

void KnockbackSkillAction::Settings::Fields(FieldVisitor& fields) {
    // The base's fields are visited first, then those the subclass adds.
    BaseKnockback::Settings::Fields(fields);
    fields("animDelay", animDelay);
}

Routine KnockbackSkillAction::MainRoutine() {
    GetUnit().GetAnimator().SetState(EAnimatorState::Skill);
    co_await Seconds(_settings.animDelay);
    co_await NextFixedStep();
    Strike();
}

void SpinKnockbackSkillAction::Settings::Fields(FieldVisitor& fields) {
    BaseKnockback::Settings::Fields(fields);
    path.Fields(fields);
    fields("interval", interval)("moveCount", moveCount);
}

Routine SpinKnockbackSkillAction::MainRoutine() {
    SetSkillLoop(true);
    IMovement* movement = GetUnit().GetMovement();
    // A unit without movement ends the skill at once.
    for (int32_t i = 0; movement && i < _settings.moveCount; ++i) co_await MoveRoutine(*movement);
}

Routine SpinKnockbackSkillAction::MoveRoutine(IMovement& movement) {
    movement.SetDestination(_settings.path.GetNextPoint(GetUnit().GetTransform().GetPosition()));
    // Each move has its own limit, so three moves take about 30 seconds at worst.
    const double giveUpTime = Time::Now() + MAX_MOVE_TIME;
    // The count starts afresh with each move. With an interval of 0.5, a move of 1.8 seconds
    // strikes shortly after 0.5, 1 and 1.5, and one shorter than the interval does not strike.
    double nextPulseTime = Time::Now() + _settings.interval;
    while (!movement.IsArrived() && !Time::IsDue(giveUpTime)) {
        if (Time::IsPast(nextPulseTime)) {
            co_await NextFixedStep();
            // Counted from the blow itself, so a long frame leads to one late blow and not to
            // several in a row.
            nextPulseTime = Time::Now() + _settings.interval;
            Strike();
        }
        co_await NextFrame();
    }
}
