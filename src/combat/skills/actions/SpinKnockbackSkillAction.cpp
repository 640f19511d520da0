/*
 * Walks the caster along its path a set number of times and strikes around it at intervals on the
 * way. MainRoutine runs one MoveRoutine after another, and each starts its own timers.
 */
#include "combat/skills/actions/SpinKnockbackSkillAction.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IMovement.h"
#include "battle/units/WorldUnit.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "combat/skills/actions/UnitPoints.h"
#include "engine/core/Time.h"

void SpinKnockbackSkillAction::Settings::Fields(FieldVisitor& fields) {
    PivotPath::Fields(fields);
    fields("knockbackRadius", knockbackRadius)("interval", interval)("moveCount", moveCount)("knockbackPointChildIndex", knockbackPointChildIndex);
    fields("damageProcessorGenerator", damageProcessorGenerator)("knockbackGenerator", knockbackGenerator)("vfxSpawn", vfxSpawn);
}

void SpinKnockbackSkillAction::Bind(WorldUnit& unit) { _damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit); }

void SpinKnockbackSkillAction::UpdateValues() { _damageProcessor->UpdateValues(); }

Routine SpinKnockbackSkillAction::MainRoutine() {
    SetSkillLoop(true);
    IMovement* movement = GetUnit().GetMovement();
    // A unit without movement skips the loop, and the skill ends at once.
    for (int32_t i = 0; movement && i < _settings.moveCount; ++i) co_await MoveRoutine(*movement);
}

Routine SpinKnockbackSkillAction::MoveRoutine(IMovement& movement) {
    movement.SetDestination(_settings.GetNextPoint(GetUnit().GetTransform().GetPosition()));
    const double giveUpTime = Time::Now() + MAX_MOVE_TIME;
    // The first blow comes one interval after setting out, so a shorter walk has none.
    double nextPulseTime = Time::Now() + _settings.interval;
    while (!movement.IsArrived() && !Time::IsDue(giveUpTime)) {
        if (Time::IsPast(nextPulseTime)) {
            co_await NextFixedStep();
            // Counted from now rather than from the missed time, so a slow frame leads to one blow
            // and not to several in a row.
            nextPulseTime = Time::Now() + _settings.interval;
            KnockbackEffect::DoKnockback(_settings.knockbackRadius, GetUnit().GetEnemyMask(), _settings.vfxSpawn,
                                         GetPointOf(GetUnit(), _settings.knockbackPointChildIndex), _damageProcessor.get(), *_settings.knockbackGenerator, GetUnit());
        }
        co_await NextFrame();
    }
}
