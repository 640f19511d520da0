#pragma once

#include "battle/ai/PivotPath.h"
#include "battle/entities/EntityRef.h"
#include "battle/units/Vanishing.h"
#include "combat/skills/SkillAction.h"
#include "combat/skills/actions/SkillActionGeneratorT.h"

class IProjectileLauncher;
class ProjectileLauncherGenerator;

/// The caster vanishes, comes back on another side of a point, and shoots from there.
class FireBallSkillAction : public SkillAction {
public:
    struct Settings : PivotPath {
        /// Seconds.
        float disappearDelay = 0.0f;
        float appearDelay = 0.0f;
        float launchDelay = 0.0f;
        int32_t launchPointChildIndex = 0;
        const ProjectileLauncherGenerator* launcherGenerator = nullptr;

        void Fields(FieldVisitor& fields);
    };

    FireBallSkillAction(const SkillActionGenerator& generator, const Settings& settings);
    ~FireBallSkillAction() override;

protected:
    void Bind(WorldUnit& unit) override;
    void UpdateValues() override;
    Routine MainRoutine() override;
    void CleanUp() override { _vanishing.End(); }
    /// While it can't be seen.
    virtual Routine HideRoutine() { co_return; }

private:
    void Appear();

    const Settings& _settings;
    /// None where its data names a kind that doesn't exist.
    std::unique_ptr<IProjectileLauncher> _launcher;
    Vanishing _vanishing;
};

/// It stays away for a while, and nobody can hit it there.
class SpiderWebSkillAction final : public FireBallSkillAction {
public:
    struct Settings : FireBallSkillAction::Settings {
        /// Seconds.
        float webTime = 0.0f;

        void Fields(FieldVisitor& fields);
    };

    SpiderWebSkillAction(const SkillActionGenerator& generator, const Settings& settings) : FireBallSkillAction(generator, settings), _settings(settings) {}

protected:
    Routine HideRoutine() override;
    void CleanUp() override;

private:
    void Unhide();

    const Settings& _settings;
    /// While it can't be hit.
    EntityRef<WorldUnit> _hidden;
};

class FireBallSkillActionGenerator final : public SkillActionGeneratorT<FireBallSkillAction> {};
class SpiderWebSkillActionGenerator final : public SkillActionGeneratorT<SpiderWebSkillAction> {};
