/*
 * Implements two skills that vanish, return elsewhere and shoot. FireBallSkillAction sets the
 * sequence in MainRoutine, with HideRoutine as the step between vanishing and return.
 * SpiderWebSkillAction replaces that step to make the caster unhittable for a time, and restores
 * it both there and in CleanUp.
 */
#include "combat/skills/actions/VanishSkillActions.h"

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

void FireBallSkillAction::Settings::Fields(FieldVisitor& fields) {
    PivotPath::Fields(fields);
    fields("disappearDelay", disappearDelay)("appearDelay", appearDelay)("launchDelay", launchDelay);
    fields("launchPointChildIndex", launchPointChildIndex)("launcherGenerator", launcherGenerator);
}

FireBallSkillAction::FireBallSkillAction(const SkillActionGenerator& generator, const Settings& settings)
    : SkillAction(generator), _settings(settings), _launcher(settings.launcherGenerator->GenerateProjectileLauncher()) {}

FireBallSkillAction::~FireBallSkillAction() = default;

void FireBallSkillAction::Bind(WorldUnit& unit) {
    if (!_launcher) return;
    _launcher->SetUnit(unit);
    _launcher->SetLaunchPoint(&GetPointOf(unit, _settings.launchPointChildIndex));
}

void FireBallSkillAction::UpdateValues() {
    IDamageProcessor* damage = _launcher ? _launcher->GetProjectileInitializationArgs().damageProcessor.get() : nullptr;
    if (damage) damage->UpdateValues();
}

Routine FireBallSkillAction::MainRoutine() {
    // Matched by the End in Appear, once the caster stands in its new place.
    _vanishing.Begin(GetUnit());
    co_await Seconds(_settings.disappearDelay);
    co_await HideRoutine();
    Appear();
    co_await Seconds(_settings.appearDelay);
    GetUnit().GetAnimator().SetState(EAnimatorState::Skill);
    co_await Seconds(_settings.launchDelay);
    // A missing launcher leaves out the shot but none of the steps before it.
    if (_launcher) co_await _launcher->LaunchRoutine();
}

void FireBallSkillAction::Appear() {
    WorldUnit& unit = GetUnit();
    if (unit.GetMovement()) unit.GetMovement()->SetPosition(_settings.GetNextPoint(unit.GetTransform().GetPosition()));
    const IDamageable* target = unit.GetAttackable() ? unit.GetAttackable()->GetTarget() : nullptr;
    // The direction is measured from the new position, so this has to follow the move.
    if (target) unit.UpdateForward(target->GetUnit().GetTransform().GetPosition() - unit.GetTransform().GetPosition());
    _vanishing.End();
}

void SpiderWebSkillAction::Settings::Fields(FieldVisitor& fields) {
    FireBallSkillAction::Settings::Fields(fields);
    fields("webTime", webTime);
}

Routine SpiderWebSkillAction::HideRoutine() {
    // Noted before the caster is deactivated, so that CleanUp can undo it if the wait is cut
    // short.
    _hidden = GetUnit();
    if (IDamageable* damageable = GetUnit().GetDamageable()) damageable->Deactivate();
    co_await Seconds(_settings.webTime);
    Unhide();
}

// The wait in HideRoutine may never finish, so hiding is undone here as well.
void SpiderWebSkillAction::CleanUp() {
    FireBallSkillAction::CleanUp();
    Unhide();
}

void SpiderWebSkillAction::Unhide() {
    // Emptied on the first call, so after a completed HideRoutine the call from CleanUp does
    // nothing and the caster isn't activated twice.
    const WorldUnit* unit = std::exchange(_hidden, {}).Get();
    // One that is leaving the battle stays as it is.
    if (unit && unit->IsRunning() && unit->GetDamageable()) unit->GetDamageable()->Activate();
}
