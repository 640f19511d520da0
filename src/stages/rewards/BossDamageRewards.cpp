/*
 * Adds up the damage dealt to a boss, turns the total into completed steps and fills a
 * StageRewards with what they pay. Provide is called for each hit: it counts first, then moves the
 * step on, which may strengthen the boss, and only then adds rewards. The paying itself is left to
 * the caller, who acts on the returned bool.
 */
#include "stages/rewards/BossDamageRewards.h"

#include "battle/units/EnemyStats.h"
#include "battle/units/WorldEnemy.h"
#include "framework/ui/GameUi.h"
#include "progression/rewards/RewardData.h"
#include "progression/stats/UnitStatNames.h"
#include "stages/progress/WorldProgress.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/rewards/StageRewards.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/waves/WaveGenerator.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManager.h"

BossDamageRewards::BossDamageRewards(const StageRewardGenerator& generator) : _generator(generator) {
    // Then the menu pays, and this only counts the damage.
    if (generator.GetStageRewardOffer() == EStageRewardOffer::Manual) return;
    for (const StageRewardData& reward : generator.GetStageRewards()) {
        // The list stays empty when no reward is of this type, and IsThere() and Provide go by
        // that.
        if (reward.stageRewardType == EStageRewardType::BossDamage) _rewards.emplace_back(reward.bossDamageReward);
    }
}

void BossDamageRewards::Setup(const Stage& stage) { _stage = &stage; }

bool BossDamageRewards::Provide(int64_t damage, WorldEnemy& boss, StageRewards& rewards) {
    // The sum saturates, so a very long fight stops at the limit instead of wrapping to a negative
    // total.
    _accBossDamage = SaturatingAdd(_accBossDamage, damage);
    // A boss may grow though nothing is paid.
    if (_rewards.empty() && !_generator.HasBossDamageUp()) return false;
    const int32_t completed = HandleBossDamageStep(boss);
    if (_rewards.empty()) return false;
    if (!_generator.HasRewardPerDamage() && completed == 0) return false;

    // The caller passes the same object for every hit, so the amounts of the last payment must go
    // before new ones are added.
    rewards.ResetRewardAmount();
    if (_generator.HasRewardPerDamage()) {
        // In this mode each hit pays, at the amount for the stage's own step; the boss damage step
        // plays no part.
        for (const BossDamageReward& reward : _rewards) rewards.AddReward(reward.RewardItem, reward.GetRewardAmount(_stage->GetStep()));
        return true;
    }
    // The current step has already moved on, so this goes back over those just completed: after a
    // hit that led from step 2 to 5, completed is 3 and steps 2, 3 and 4 are paid.
    for (int32_t step = _currentBossDamageStep - completed; step < _currentBossDamageStep; ++step) {
        for (const BossDamageReward& reward : _rewards) rewards.AddReward(reward.RewardItem, reward.GetRewardAmount(step));
    }
    return true;
}

int32_t BossDamageRewards::HandleBossDamageStep(WorldEnemy& boss) {
    const int32_t before = _currentBossDamageStep;
    // Targets are compared with the whole accumulated damage, not with the damage since the last
    // step. With targets 100, 200 and 300 for steps 1, 2 and 3, a total of 250 moves the step from
    // 1 to 3. The loop lets one big hit complete several steps, up to the maximum.
    while (_currentBossDamageStep < _generator.GetMaxBossDamageStep() && _generator.GetTargetBossDamage().GetValueAt(_currentBossDamageStep) <= _accBossDamage) {
        ++_currentBossDamageStep;
    }
    const int32_t completed = _currentBossDamageStep - before;
    if (completed > 0 && _generator.HasBossDamageUp()) StrengthenBoss(boss);
    return completed;
}

void BossDamageRewards::StrengthenBoss(WorldEnemy& boss) const {
    const std::vector<StageWaveEnemy>& enemies = _stage->GetStageData().waveGenerator->GetEnemies();
    if (enemies.empty() || !boss.GetEnemyStats()) return;
    const OverrideEnemyInverseStats& curves = enemies.front().defaultOverrideInverseStats;
    const auto set = [&](std::string_view name, double value) {
        // The base value is replaced by the curve's value at the new step, not added to, so one
        // call is enough after several steps. A stat the boss doesn't have is skipped.
        if (UnitStat* stat = boss.GetEnemyStats()->GetStatCollection().GetStatByName(name)) stat->SetBaseValue(double(ToInt64(value)));
    };
    set(UnitStatNames::AttackDamage, curves.GetStepAttackDamage().GetValueAt(_currentBossDamageStep));
    set(UnitStatNames::Armor, curves.GetStepArmor().GetValueAt(_currentBossDamageStep));

    UITextArgs text("Message_World_StageStep", true);
    if (const WorldProgress* world = WorldManager::GetInstance().GetLoadedWorld()) text.ParameterValues["WorldName"] = world->GetData().GetLocalizedName().strKey;
    text.ParameterValues["Step"] = std::to_string(_currentBossDamageStep);
    GameUi::Get().ShowMessage(std::move(text), _stage->GetStageData().startMessageSpawn);
}
