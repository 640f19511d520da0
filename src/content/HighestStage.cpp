/*
 * Looks up the rewards of the highest normal stage a player has cleared, starting from the step in
 * his stats. A missing step, generator or reward list each gives nullopt.
 */
#include "content/HighestStage.h"

#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageGenerator.h"
#include "stages/stages/StageManager.h"
#include "state/UserClient.h"

#include <algorithm>

/// A difficulty has so many, and its last still belongs to it.
static constexpr int32_t StepsPerDifficulty = 3000;

std::optional<HighestStage> HighestStage::Find(UserClient& user) {
    const int32_t step = user.GetUserStats().GetHighestStageStep();
    if (step <= 0) return std::nullopt;
    // With step 3000 and difficulty 1 the remainder is 0, so one is taken off and difficulty 0 is
    // searched; step 3001 stays in 1. The max keeps 0 from becoming -1.
    const int32_t difficulty = std::max(StageManager::GetHighestNormalStageDifficulty(user) - (step % StepsPerDifficulty == 0), 0);
    const BaseStageGenerator* generator = StageManager::GetStageGeneratorByStep(user, EStageType::Normal, difficulty, step);
    const StageRewardGenerator* rewards = generator ? generator->GetStageData().stageRewardGenerator : nullptr;
    if (!rewards) return std::nullopt;
    return HighestStage{step, *rewards};
}

double HighestStage::GetMultiplier(UserClient& user, uint32_t rewardId) { return user.GetHero().GetRewardStats().GetTotalRewardMultiplier(rewardId, "NormalStage"); }
