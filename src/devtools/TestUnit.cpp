/*
 * Makes a unit strike or cast at a chosen target on request. OnCreate has to run first, since it
 * fetches the WorldUnit that the other methods use without a check. Attack and Cast both turn to
 * the target through Aim.
 */
#include "devtools/TestUnit.h"

#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IMovement.h"
#include "battle/units/WorldUnit.h"
#include "progression/skills/ISkill.h"
#include "progression/stats/IAttackStats.h"
#include "progression/stats/IUnitStats.h"

/// At the very edge, rounding would decide whether a blow reaches.
static constexpr float ReachShare = 0.99f;

void TestUnit::OnCreate() { _unit = GetObject().GetComponent<WorldUnit>(); }

void TestUnit::Aim(const WorldUnit& target) {
    _unit->GetAttackable()->SetTarget(target.GetDamageable());
    _unit->UpdateForward(target.GetTransform().GetPosition() - GetTransform().GetPosition());
}

void TestUnit::Attack(const WorldUnit& target) {
    IAttack& attack = *_unit->GetAttackable();
    if (attack.IsAttacking()) return;
    // Stats that aren't IAttackStats count as range 0, which puts the unit at the target's own
    // position.
    const auto* stats = dynamic_cast<IAttackStats*>(_unit->GetUnitStats());
    const float range = stats ? stats->GetTotalAttackRange() : 0.0f;
    // A range of 2 puts it 1.98 from the target along x. The move comes before Aim, which takes
    // the facing from where the unit stands.
    _unit->GetMovement()->SetPosition(target.GetTransform().GetPosition() - Vec3(range * ReachShare, 0.0f, 0.0f));
    Aim(target);
    if (attack.IsTargetInAttackRange()) attack.Attack();
}

void TestUnit::Cast(ISkill& skill, const WorldUnit& target) {
    skill.SetCaster(_unit->GetSkillCaster());
    if (!skill.IsReady()) return;
    Aim(target);
    skill.Cast();
}
