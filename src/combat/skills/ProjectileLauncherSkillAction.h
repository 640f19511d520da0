#pragma once

#include "combat/skills/SkillAction.h"
#include "progression/skills/SkillActionGenerator.h"

class IProjectileLauncher;
class ISkillProjectileLauncher;
class ProjectileLauncherGenerator;

/// The data of a skill that sends projectiles.
class ProjectileLauncherSkillActionGenerator final : public SkillActionGenerator {
public:
    std::shared_ptr<ISkillAction> GenerateSkillAction() const override;
    int64_t GetDamageAt(int32_t level) const override;

    const ProjectileLauncherGenerator& GetProjectileLauncherGenerator() const { return *_projectileLauncherGenerator; }

    void Fields(FieldVisitor& fields) override;

private:
    const ProjectileLauncherGenerator* _projectileLauncherGenerator = nullptr;
};

/// Sends the volleys of its launcher. New ones may begin while others are on their way.
class ProjectileLauncherSkillAction final : public SkillAction {
public:
    explicit ProjectileLauncherSkillAction(const ProjectileLauncherSkillActionGenerator& generator);
    ~ProjectileLauncherSkillAction() override;

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;

private:
    std::unique_ptr<IProjectileLauncher> _projectileLauncher;
    /// The same; none where its data names another kind, and then nothing flies.
    ISkillProjectileLauncher* _skillLauncher;
};
