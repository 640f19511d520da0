#pragma once

#include "content/pass/PassGoal.h"

enum class EStageType;

/// Counts the hero's levels.
class HeroLevelPassGoalGenerator final : public PassGoalGenerator {
public:
    std::unique_ptr<PassGoal> GeneratePassGoal(PassProgress& pass) const override;
};

/// Counts the levels of the death tree.
class DeathTreeLevelPassGoalGenerator final : public PassGoalGenerator {
public:
    std::unique_ptr<PassGoal> GeneratePassGoal(PassProgress& pass) const override;
};

/// Counts how far the player has come.
class StagePassGoalGenerator final : public PassGoalGenerator {
public:
    std::unique_ptr<PassGoal> GeneratePassGoal(PassProgress& pass) const override;
    /// Only after a stage of this type it looks.
    EStageType GetTargetStageType() const { return _targetStageType; }

    void Fields(FieldVisitor& fields) override;

private:
    EStageType _targetStageType{};
};
