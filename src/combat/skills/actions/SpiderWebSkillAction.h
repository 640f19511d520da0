#pragma once

#include "battle/ai/PivotPath.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"

class IProjectileLauncher;
class ProjectileLauncherGenerator;

/// The caster vanishes, can't be hit for a while, and shoots from another side of a point.
class SpiderWebSkillAction final : public SkillAction {
public:
    struct Settings : PivotPath {
        /// Seconds out of reach.
        float webTime = 0.0f;
        float disappearDelay = 0.0f;
        float appearDelay = 0.0f;
        float launchDelay = 0.0f;
        int32_t launchPointChildIndex = 0;
        const ProjectileLauncherGenerator* launcherGenerator = nullptr;

        void Fields(FieldVisitor& fields);
    };

    SpiderWebSkillAction(const SkillActionGenerator& generator, const Settings& settings);
    ~SpiderWebSkillAction() override;

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;

private:
    void Appear();

    const Settings& _settings;
    /// None where its data names a kind that doesn't exist.
    std::unique_ptr<IProjectileLauncher> _launcher;
};

class SpiderWebSkillActionGenerator final : public SkillActionGeneratorT<SpiderWebSkillAction> {};
