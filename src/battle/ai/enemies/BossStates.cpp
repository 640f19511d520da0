/*
 * Times and carries out a boss's moves and casts. A timer restarts when its state is left, so the
 * wait runs from the end of one move or cast, and the machine's transitions ask whether it is
 * over.
 */
#include "battle/ai/enemies/BossStates.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldEnemy.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "progression/skills/ISkillCaster.h"

// With 4 and 1 it ends 3 to 5 seconds from now.
void BossTimer::Restart() { _end = Time::Now() + _seconds + Random::Range(-_secondsRand, _secondsRand); }
bool BossTimer::IsOver() const { return Time::IsPast(_end); }

void BossMoveState::UpdateDestination() { GetMovement().SetDestination(_path.GetNextPoint(GetPosition())); }

void BossMoveState::ExitState() {
    _timer.Restart();
    GetMovement().ResetDestination();
}

void BossSkillState::EnterState() {
    _isSkillCasted = std::make_shared<bool>(false);
    CastSkill();
}

void BossSkillState::CastSkill() {
    const IDamageable* target = GetAttack().GetTarget();
    ISkillCaster* caster = _obj.GetSkillCaster();
    // Counts as cast, since no callback will come to set the flag and the state would never be
    // left.
    if (!target || !caster) {
        *_isSkillCasted = true;
        return;
    }
    _obj.UpdateForward(target->GetUnit().GetTransform().GetPosition() - GetPosition());
    caster->CastSkillByIndex(_skillIndex, [isCasted = _isSkillCasted](ISkill*) { *isCasted = true; });
}
