/*
 * Lets a skill fire a projectile launcher. Each action generates a launcher of its own from the
 * shared data and looks at it in two ways: as the owner, and as a launcher that serves skills. If
 * the second view is missing, the error is logged once at construction, and the action then
 * launches nothing.
 */
#include "combat/skills/ProjectileLauncherSkillAction.h"

#include "combat/projectiles/IProjectileLauncher.h"
#include "combat/projectiles/ProjectileLauncherGenerator.h"
#include "engine/core/Log.h"

void ProjectileLauncherSkillActionGenerator::Fields(FieldVisitor& fields) {
    SkillActionGenerator::Fields(fields);
    fields("projectileLauncherGenerator", _projectileLauncherGenerator);
}

std::shared_ptr<ISkillAction> ProjectileLauncherSkillActionGenerator::GenerateSkillAction() const {
    return std::make_shared<ProjectileLauncherSkillAction>(*this);
}

// The data must name a launcher generator: the pointer is used unchecked here and when an action
// is made.
int64_t ProjectileLauncherSkillActionGenerator::GetDamageAt(int32_t level) const { return _projectileLauncherGenerator->GetDamageAt(level); }

ProjectileLauncherSkillAction::ProjectileLauncherSkillAction(const ProjectileLauncherSkillActionGenerator& generator)
    : SkillAction(generator, ERuns::Overlapping), _projectileLauncher(generator.GetProjectileLauncherGenerator().GenerateProjectileLauncher()),
      _skillLauncher(dynamic_cast<ISkillProjectileLauncher*>(_projectileLauncher.get())) {
    if (!_skillLauncher) Log::Error("ProjectileLauncherSkillAction :: its launcher serves no skill");
}

ProjectileLauncherSkillAction::~ProjectileLauncherSkillAction() = default;

void ProjectileLauncherSkillAction::Bind(WorldUnit& unit) {
    if (!_skillLauncher) return;
    // The skill goes to the skill view and the unit to the owning pointer, but both reach the same
    // launcher.
    _skillLauncher->SetSkill(GetSkill());
    _projectileLauncher->SetUnit(unit);
}

void ProjectileLauncherSkillAction::UpdateValues() {
    if (_skillLauncher) _skillLauncher->UpdateValues();
}

Routine ProjectileLauncherSkillAction::MainRoutine() {
    // The routine lasts as long as the launcher's own.
    if (_skillLauncher) co_await _projectileLauncher->LaunchRoutine();
}
