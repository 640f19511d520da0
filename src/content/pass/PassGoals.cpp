/*
 * Supplies the goals that a pass can count by: the level step of the hero or the death tree, or
 * the highest stage step. A generator hands itself to the goal it makes, which reads its amounts
 * and settings from there. Progress is read afresh from the user's state; the events just say when
 * to look again.
 */
#include "content/pass/PassGoals.h"

#include "game/tree/DeathTree.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "stages/stages/Stage.h"
#include "state/UserClient.h"

namespace {

/// Of the hero or the tree.
template <class Grower>
class LevelPassGoal final : public PassGoal {
public:
    using PassGoal::PassGoal;

protected:
    int32_t GetProgress() const override { return GetLevelSystem().GetStep(); }
    Subscription Watch() override {
        return GetLevelSystem().OnLevelUpEvent.Add([this] { HandleProgressed(); });
    }

private:
    LevelSystem& GetLevelSystem() const { return GetUser().template Get<Grower>().GetLevelSystem(); }
};

class StagePassGoal final : public PassGoal {
public:
    using PassGoal::PassGoal;

protected:
    // The stage type has no part in this number; it decides which finished stages lead to a new
    // look.
    int32_t GetProgress() const override { return GetUser().GetUserStats().GetHighestStageStep(); }
    Subscription Watch() override {
        // The cast holds because StagePassGoal is made in one place, by a StagePassGoalGenerator
        // that passes itself.
        const EStageType type = static_cast<const StagePassGoalGenerator&>(GetGenerator()).GetTargetStageType();
        return Stage::OnStageFinishedEvent->Add([this, type](bool isClear, IStage& stage) {
            if (isClear && stage.GetStageType() == type) HandleProgressed();
        });
    }
};

}

std::unique_ptr<PassGoal> HeroLevelPassGoalGenerator::GeneratePassGoal(PassProgress& pass) const { return std::make_unique<LevelPassGoal<Hero>>(pass, *this); }
std::unique_ptr<PassGoal> DeathTreeLevelPassGoalGenerator::GeneratePassGoal(PassProgress& pass) const { return std::make_unique<LevelPassGoal<DeathTree>>(pass, *this); }
std::unique_ptr<PassGoal> StagePassGoalGenerator::GeneratePassGoal(PassProgress& pass) const { return std::make_unique<StagePassGoal>(pass, *this); }

void StagePassGoalGenerator::Fields(FieldVisitor& fields) {
    // The base has to add its own field, or goalAmountPerSubStep would be left out.
    PassGoalGenerator::Fields(fields);
    fields("targetStageType", _targetStageType);
}
