/*
 * Pays for kills and boss damage while a stage is played, for a first clear when it finishes, and
 * by stored records when it is skipped. Setup looks up the player's progress and the records to be
 * kept, OnStageStarted subscribes to the events that matter for them, and OnStageFinished drops
 * those subscriptions. Kills and damage are gathered in the shared _stageRewards and then paid out
 * from it to the user and the stage progress. Setup must run before any of the other stage calls.
 */
#include "stages/rewards/DefaultStageRewardHandler.h"

#include "battle/health/ExtendableDamageable.h"
#include "battle/tree/IDeathTree.h"
#include "battle/units/EnemyStats.h"
#include "battle/units/WorldEnemy.h"
#include "framework/ui/GameUi.h"
#include "progression/rewards/RewardClient.h"
#include "progression/rewards/RewardData.h"
#include "progression/rewards/RewardManager.h"
#include "progression/stats/UnitStatNames.h"
#include "stages/progress/StageProgresses.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/stages/Stage.h"
#include "stages/stages/StageData.h"
#include "stages/stages/StageManager.h"
#include "stages/waves/Wave.h"
#include "state/UserClient.h"

DefaultStageRewardHandler::DefaultStageRewardHandler(const StageRewardGenerator& generator)
    : _generator(generator), _killRewards(generator), _bossDamageRewards(generator) {}

void DefaultStageRewardHandler::Setup(Stage& stage) {
    _stage = &stage;
    _killRewards.Setup(stage.GetStep());
    _bossDamageRewards.Setup(stage);
    _stageProgress = stage.GetUser()->GetStageProgresses().GetStageProgress(stage.GetStageData().GetId());
    // The record indices are set only below this check, so code that has found one of them to be 0
    // or more may use the progress without testing it again.
    if (!_stageProgress) return;
    const std::vector<StageRecord>& records = _stageProgress->GetStageRecords();
    for (int32_t i = 0; i < std::ssize(records); ++i) {
        // If several records have the same type, the last one's index is kept.
        const EStageRecordType type = records[static_cast<size_t>(i)].Data.stageRecordType;
        if (type == EStageRecordType::Reward) _rewardRecordIndex = i;
        if (type == EStageRecordType::Damage) _bossDamageRecordIndex = i;
        if (type == EStageRecordType::DamageTaken) _damageTakenRecordIndex = i;
    }
}

void DefaultStageRewardHandler::OnStageStarted() {
    const bool isAuto = _generator.GetStageRewardOffer() == EStageRewardOffer::Auto;
    // Kills are followed only when the offer is Auto, whereas the boss below is also followed for
    // a damage record alone.
    if (isAuto && _killRewards.IsThere()) _whileStarted += Wave::OnUnitDespawnedEvent->Add([this](WorldEnemy& enemy) { HandleUnitDespawned(enemy); });
    _boss = _stage->GetBoss();
    if (_boss && _boss->GetDamageable() && (_bossDamageRewards.IsThere() || _bossDamageRecordIndex >= 0)) {
        // Read before subscribing, so that the first event already has a health to be compared
        // with.
        _lastBossHealth = _boss->GetDamageable()->GetHealth();
        _whileStarted += _boss->GetDamageable()->OnHealthChangedEvent.Add([this](int64_t damage) { HandleBossHealthChanged(damage); });
    }
    const Ref<IDeathTree> tree = _damageTakenRecordIndex >= 0 ? IDeathTree::Get() : nullptr;
    // The cast gives null for any other kind of damageable, and then no damage taken is recorded.
    auto* treeHealth = tree ? dynamic_cast<ExtendableDamageable*>(&tree->GetDamageable()) : nullptr;
    if (treeHealth) _whileStarted += treeHealth->OnDamageTakenEvent.Add([this](int64_t) { HandleDeathTreeDamageTaken(); });
}

void DefaultStageRewardHandler::OnStageFinished() {
    // Everything gathered in _whileStarted ends here, so later despawns or health changes no
    // longer pay.
    _whileStarted.Reset();
    // It counts as cleared only after this.
    if (_stage->IsClear() && _stageProgress && _stageProgress->GetHighestStep() < _stage->GetStep()) PayFirstClear();
}

void DefaultStageRewardHandler::OnStageExit() { ShowAcquiredRewards(_stageProgress.Get()); }

// ---- while it is played

void DefaultStageRewardHandler::HandleUnitDespawned(WorldEnemy& enemy) {
    // The same object serves every kill, so the amounts of the previous one are reset before
    // Provide adds new ones.
    _stageRewards.ResetRewardAmount();
    _killRewards.Provide(enemy, *_stage, _stageProgress.Get(), _rewardRecordIndex, _stageRewards);
    // A record holds the multiplier already.
    _stageRewards.RewardTo(*_stage->GetUser(), _stageProgress.Get(), _rewardRecordIndex < 0, _generator.GetRewardTag());
}

void DefaultStageRewardHandler::HandleBossHealthChanged(int64_t damage) {
    WorldEnemy* boss = _boss.Get();
    if (!boss) return;
    // The same event tells of healing.
    const int64_t health = boss->GetDamageable()->GetHealth();
    // The exchange stores the new health even when the method returns, so the next comparison
    // starts from it. Going from 500 to 520 is healing and stops here; 520 to 480 goes on as
    // damage.
    if (health > std::exchange(_lastBossHealth, health)) return;
    if (_bossDamageRewards.Provide(damage, *boss, _stageRewards)) {
        _stageRewards.RewardTo(*_stage->GetUser(), _stageProgress.Get(), true, _generator.GetRewardTag());
        AddPaidToRecord();
    }
    // The accumulated total is passed, not this hit, so it has to come after Provide has added the
    // damage.
    if (_bossDamageRecordIndex >= 0) _stageProgress->UpdateStageRecord(_bossDamageRecordIndex, _bossDamageRewards.GetAccBossDamage());
}

void DefaultStageRewardHandler::AddPaidToRecord() {
    if (_rewardRecordIndex < 0) return;
    const StageRecordData& record = _stageProgress->GetStageRecords()[static_cast<size_t>(_rewardRecordIndex)].Data;
    for (const auto& reward : _stageRewards.GetRewardAll()) {
        // With isRewardCount the amounts of all rewards count, otherwise only those of the target.
        // For 10 of id 7 and 3 of id 9 with target 7, the record gets 10; with isRewardCount it
        // gets 10 and then 3.
        if (record.isRewardCount || reward->GetId() == record.targetRewardId) _stageProgress->AddStageRecord(_rewardRecordIndex, reward->GetAmount());
    }
}

void DefaultStageRewardHandler::HandleDeathTreeDamageTaken() {
    const WorldEnemy* boss = _stage->GetBoss();
    if (!boss || !boss->GetEnemyStats()) return;
    const UnitStat* stat = boss->GetEnemyStats()->GetStatCollection().GetStatByName(UnitStatNames::AttackDamage);
    // What is added per hit is the boss's base attack damage, not the amount the event reports.
    if (stat) _stageProgress->AddStageRecord(_damageTakenRecordIndex, ToInt64(stat->GetBaseValue()));
}

// ---- the first clear, and what is shown

void DefaultStageRewardHandler::PayFirstClear() {
    std::vector<std::shared_ptr<const IReward>> shown;
    for (const StageRewardData& reward : _generator.GetStageRewards()) {
        if (reward.stageRewardType != EStageRewardType::Clear) continue;
        const std::shared_ptr<RewardClient> paid = RewardManager::NewReward(*reward.clearReward.rewardItem, reward.clearReward.rewardAmount);
        if (!paid) continue;
        // Paid at once and straight to the user, without _stageRewards; the popup that follows
        // only shows it.
        paid->RewardTo(*_stage->GetUser());
        shown.push_back(paid);
    }
    if (shown.empty()) return;
    StageManager::RunAfterLoading(0.5f, [shown = std::move(shown)] { GameUi::Get().OpenRewardPopup(shown, "Reward_StageClear"); });
}

void DefaultStageRewardHandler::ShowAcquiredRewards(const StageProgress* stageProgress) const {
    if (!_generator.ShowsAcquiredRewards() || !stageProgress) return;
    std::vector<std::shared_ptr<const IReward>> shown = stageProgress->GetAcquiredStageRewards().GetShownRewards();
    if (shown.empty()) return;
    StageManager::RunAfterLoading(0.0f, [shown = std::move(shown)] { GameUi::Get().OpenRewardPopup(shown); });
}

// ---- the sweep

void DefaultStageRewardHandler::OnStageSkipped() {
    if (_generator.GetStageRewardOffer() == EStageRewardOffer::Manual || !_stageProgress) return;
    // Paying comes before showing, because the popup reads the acquired rewards from the progress.
    RewardByRecord(*_stageProgress);
    ShowAcquiredRewards(_stageProgress.Get());
}

// A template because the reward lists have different element types; each only needs a RewardItem
// with an id.
template <class Rewards>
void DefaultStageRewardHandler::AddByRecords(const StageProgress& stageProgress, const Rewards& rewards) {
    for (const StageRecord& record : stageProgress.GetStageRecords()) {
        if (record.Data.stageRecordType != EStageRecordType::Reward) continue;
        const auto reward = std::ranges::find_if(rewards, [&](const auto& each) { return each.RewardItem.GetId() == record.Data.targetRewardId; });
        // The highest record is the amount to pay: a record with target 7 and a highest value of
        // 120 adds 120 of item 7. A target that isn't in this list is passed over.
        if (reward != rewards.end()) _stageRewards.AddReward(reward->RewardItem, record.HighestRecord.ToLong());
    }
}

bool DefaultStageRewardHandler::RewardByRecord(StageProgress& stageProgress) {
    // Cleared first, so that the popup after the sweep shows only what the sweep has paid.
    stageProgress.ClearAcquiredStageRewards();
    AddByRecords(stageProgress, _killRewards.GetInstantRewards());
    AddByRecords(stageProgress, _killRewards.GetPercentInstantRewards());
    AddByRecords(stageProgress, _bossDamageRewards.GetRewards());
    const std::vector<LootReward>& loots = _killRewards.GetLootRewards();
    for (const StageRecord& record : stageProgress.GetStageRecords()) {
        if (record.Data.stageRecordType != EStageRecordType::Reward || loots.empty()) continue;
        const std::vector<int64_t> counts = SelectMany(loots, record.HighestRecord.ToLong());
        for (size_t i = 0; i < counts.size(); ++i) {
            // The counts run parallel to the loots: {7, 0, 3} adds 7 of the first and 3 of the
            // third.
            if (counts[i] > 0) _stageRewards.AddReward(loots[i].RewardItem, counts[i]);
        }
    }
    if (_stageRewards.GetRewardCount() == 0) return false;
    // The flag is false because the records already hold the multiplier, which would otherwise
    // count twice.
    _stageRewards.RewardTo(*_stage->GetUser(), &stageProgress, false, _generator.GetRewardTag());
    return true;
}
