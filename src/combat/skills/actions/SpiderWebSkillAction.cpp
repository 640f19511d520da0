/*
 * Takes the caster out of sight and out of reach, brings it back at the next point of its path and
 * fires a launcher from there. The fixed delays in MainRoutine keep the steps in time with the
 * animation states. Bind ties the launcher to the unit and its launch point before any run.
 * Without a launcher the caster still vanishes and returns, but nothing is fired.
 */
#include "combat/skills/actions/SpiderWebSkillAction.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/IMovement.h"
#include "battle/units/WorldUnit.h"
#include "combat/projectiles/IProjectileLauncher.h"
#include "combat/projectiles/ProjectileInitializationArgs.h"
#include "combat/projectiles/ProjectileLauncherGenerator.h"
#include "combat/skills/actions/UnitPoints.h"

void SpiderWebSkillAction::Settings::Fields(FieldVisitor& fields) {
    PivotPath::Fields(fields);
    fields("webTime", webTime)("disappearDelay", disappearDelay)("appearDelay", appearDelay)("launchDelay", launchDelay);
    fields("launchPointChildIndex", launchPointChildIndex)("launcherGenerator", launcherGenerator);
}

// The generator must be set, but the launcher it returns may be null, which the other methods
// test.
SpiderWebSkillAction::SpiderWebSkillAction(const SkillActionGenerator& generator, const Settings& settings)
    : SkillAction(generator), _settings(settings), _launcher(settings.launcherGenerator->GenerateProjectileLauncher()) {}

SpiderWebSkillAction::~SpiderWebSkillAction() = default;

void SpiderWebSkillAction::Bind(WorldUnit& unit) {
    if (!_launcher) return;
    _launcher->SetUnit(unit);
    _launcher->SetLaunchPoint(&GetPointOf(unit, _settings.launchPointChildIndex));
}

void SpiderWebSkillAction::UpdateValues() {
    IDamageProcessor* damage = _launcher ? _launcher->GetProjectileInitializationArgs().damageProcessor.get() : nullptr;
    if (damage) damage->UpdateValues();
}

Routine SpiderWebSkillAction::MainRoutine() {
    IAnimator& animator = GetUnit().GetAnimator();
    animator.SetState(EAnimatorState::Disappear);
    co_await Seconds(_settings.disappearDelay);
    // Comes after the delay, so the caster can still be hit while it is disappearing.
    if (GetUnit().GetDamageable()) GetUnit().GetDamageable()->Deactivate();
    co_await Seconds(_settings.webTime);
    Appear();
    co_await Seconds(_settings.appearDelay);
    animator.SetState(EAnimatorState::Skill);
    co_await Seconds(_settings.launchDelay);
    if (_launcher) co_await _launcher->LaunchRoutine();
}

// The caster is moved before it is turned, because its direction is taken from the new place to
// the target. Without a target it keeps the direction it had.
void SpiderWebSkillAction::Appear() {
    WorldUnit& unit = GetUnit();
    if (unit.GetDamageable()) unit.GetDamageable()->Activate();
    if (unit.GetMovement()) unit.GetMovement()->SetPosition(_settings.GetNextPoint(unit.GetTransform().GetPosition()));
    const IDamageable* target = unit.GetAttackable() ? unit.GetAttackable()->GetTarget() : nullptr;
    if (target) unit.UpdateForward(target->GetUnit().GetTransform().GetPosition() - unit.GetTransform().GetPosition());
    unit.GetAnimator().SetState(EAnimatorState::Appear);
}
