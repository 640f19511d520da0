/*
 * Works out what a fallen enemy is worth and adds it to the caller's StageRewards. The constructor
 * sorts the generator's entries into one list per kind and remembers the order of the kinds; Setup
 * then hands the step to instant and loot rewards. Provide walks that order for each enemy and
 * ends with the event's drops. The kill counters live on between calls, so Provide has to run once
 * per enemy for the required kills to add up.
 */
#include "stages/rewards/KillRewards.h"

#include "battle/drops/WorldItem.h"
#include "battle/game/Game.h"
#include "battle/units/IPlayerGo.h"
#include "battle/units/WorldUnit.h"
#include "framework/Chance.h"
#include "progression/hero/Hero.h"
#include "progression/items/InventoryItemData.h"
#include "progression/items/ItemManager.h"
#include "stages/progress/StageProgress.h"
#include "stages/rewards/IEventDrops.h"
#include "stages/rewards/StageRewardGenerator.h"
#include "stages/rewards/StageRewards.h"
#include "stages/stages/Stage.h"
#include "state/UserClient.h"

#include <algorithm>

// Each kind enters the order once, where it first appears: entries of Loot, Instant, Loot give
// Loot, Instant, and Provide then handles both Loot entries in one go. BossDamage and Clear may
// enter it too, but Provide has no branch for them and passes them by.
KillRewards::KillRewards(const StageRewardGenerator& generator) : _generator(generator) {
    for (const StageRewardData& reward : generator.GetStageRewards()) {
        if (std::ranges::find(_order, reward.stageRewardType) == _order.end()) _order.push_back(reward.stageRewardType);
        if (reward.stageRewardType == EStageRewardType::Instant) _instantRewards.emplace_back(reward.instantReward);
        if (reward.stageRewardType == EStageRewardType::PercentInstant) _percentInstantRewards.emplace_back(reward.percentInstantReward);
        if (reward.stageRewardType == EStageRewardType::Loot) _lootRewards.emplace_back(reward.lootReward);
        if (reward.stageRewardType == EStageRewardType::Drop) _dropRewards.emplace_back(reward.dropReward);
    }
}

void KillRewards::Setup(int32_t step) {
    for (InstantReward& reward : _instantRewards) reward.Setup(step);
    for (LootReward& reward : _lootRewards) reward.Setup(step);
}

void KillRewards::Provide(const WorldUnit& unit, const Stage& stage, StageProgress* progress, int32_t rewardRecordIndex, StageRewards& rewards) {
    for (const EStageRewardType type : _order) {
        if (type == EStageRewardType::Instant) ProvideInstantReward(stage, progress, rewardRecordIndex, rewards);
        if (type == EStageRewardType::PercentInstant) {
            for (const PercentInstantReward& reward : _percentInstantRewards) rewards.AddReward(reward.RewardItem, reward.GetRewardAmount());
        }
        if (type == EStageRewardType::Loot) ProvideLootReward(progress, rewardRecordIndex, rewards);
        if (type == EStageRewardType::Drop) ProvideDropReward(unit, stage, rewards);
    }
    // Event drops stand outside the order of kinds, so they need no Drop entry in the stage's own
    // data.
    if (_generator.IsEventRewardDropEnabled()) ProvideEventDropReward(unit, stage, rewards);
}

/// True at every so many kills. A count of 0 never comes.
static bool IsEvery(int32_t& kills, int32_t required) {
    // Asking counts the kill, so this may run only once per kill and counter. With 3 required,
    // kills 3, 6 and 9 return true.
    ++kills;
    return required > 0 && kills % required == 0;
}

void KillRewards::ProvideInstantReward(const Stage& stage, StageProgress* progress, int32_t rewardRecordIndex, StageRewards& rewards) {
    const int32_t required = _generator.GetInstantRewardRequiredKill();
    // Asked before the loop, so that several instant rewards share one count. Without a required
    // count, the counter stays untouched and each kill is due.
    const bool isDue = !_generator.HasInstantRewardRequiredKill() || IsEvery(_instantRewardKill, required);
    const bool isRecorded = _generator.HasInstantRewardRequiredKill() && progress && rewardRecordIndex >= 0;
    for (const InstantReward& reward : _instantRewards) {
        int64_t amount = reward.GetRewardAmount();
        if (isRecorded) {
            // The record grows with each kill, by the hero's multiplier, and is paid as it stands.
            const double multiplier = stage.GetUser()->GetHero().GetRewardStats().GetTotalRewardMultiplier(reward.RewardItem.GetId(), _generator.GetRewardTag());
            // Each kill adds its share of the amount: 100 for every 10 kills at a multiplier of
            // 1.5 adds 15. The inner division is between integers, so an amount of 105 also gives
            // 10 per kill before the multiplier.
            if (required > 0) progress->AddStageRecord(rewardRecordIndex, ToInt64(multiplier * double(amount / required)));
            amount = progress->GetStageRecords()[static_cast<size_t>(rewardRecordIndex)].CurrentRecord.ToLong();
        }
        if (isDue) rewards.AddReward(reward.RewardItem, amount);
    }
}

void KillRewards::ProvideLootReward(StageProgress* progress, int32_t rewardRecordIndex, StageRewards& rewards) {
    // Only a kill that is due goes on. The front() below is valid because Loot enters the order
    // only together with an entry in _lootRewards.
    if (!_generator.HasLootRewardRequiredKill() || !IsEvery(_lootRewardKill, _generator.GetLootRewardRequiredKill())) return;
    // The first entry's amount alone sets how many picks are made. The counts line up with
    // _lootRewards by index, so neither list may be reordered in between.
    const std::vector<int64_t> counts = SelectMany(_lootRewards, _lootRewards.front().GetRewardAmount());
    for (size_t i = 0; i < counts.size(); ++i) {
        if (counts[i] == 0) continue;
        rewards.AddReward(_lootRewards[i].RewardItem, counts[i]);
        if (progress && rewardRecordIndex >= 0) progress->AddStageRecord(rewardRecordIndex, counts[i]);
    }
}

// ---- what falls to the ground

/// It is paid already; this only shows it, on its way to the hero.
static void DropObject(const InventoryItemData& item, const WorldUnit& unit, const Stage& stage) {
    IPlayerGo* player = stage.GetGame().GetLocalPlayer();
    // Leaving early loses only the picture of the drop: the callers have added the reward before
    // they come here.
    if (!player || !ItemManager::HasInstance()) return;
    const EntitySpawn& spawn = ItemManager::GetInstance().GetItemSpawn(item);
    if (!spawn.IsValid()) return;
    const Vec3 place = unit.GetTransform().GetPosition() + RandomUtils::RandomVector3({-1.0f, -1.0f, 0.0f}, {1.0f, 1.0f, 0.0f});
    // The entity arrives later, when the player's unit may be gone. The callback therefore holds a
    // Ref and tests it, rather than keeping the plain pointer.
    Game::SpawnGameEntityAsync(&stage.GetGame(), spawn, place, std::make_shared<ItemInitializationArgs>(item), [target = Ref<SceneObject>(&player->GetUnitObject())](WorldGameEntity& entity) {
        auto* drop = dynamic_cast<IDropableObject*>(&entity);
        if (drop && target) drop->Drop(*target);
    });
}

void KillRewards::ProvideDropReward(const WorldUnit& unit, const Stage& stage, StageRewards& rewards) const {
    for (int32_t i = 0; i < _generator.GetDropCount(); ++i) {
        const int32_t index = LootManager::Select(_dropRewards);
        // An empty entry that is picked still uses up one of the draws. That is how the data makes
        // some kills drop less than the full count.
        if (index < 0 || _dropRewards[static_cast<size_t>(index)].IsEmpty()) continue;
        const DropReward& reward = _dropRewards[static_cast<size_t>(index)];
        rewards.AddReward(*reward.RewardItem, reward.GetRewardAmount());
        DropObject(*reward.RewardItem, unit, stage);
    }
}

void KillRewards::ProvideEventDropReward(const WorldUnit& unit, const Stage& stage, StageRewards& rewards) {
    const Ref<IEventDrops> drops = IEventDrops::Get();
    if (!drops) return;
    for (int32_t i = 0; i < drops->GetEventDropCount(); ++i) {
        const int32_t index = LootManager::Select(drops->GetEventDropRewards());
        if (index < 0) continue;
        const EventDropReward& reward = drops->GetEventDropRewards()[static_cast<size_t>(index)];
        // An entry without an item is a blank here as well, and has to be skipped before it is
        // dereferenced.
        if (!reward.Item) continue;
        rewards.AddReward(*reward.Item, reward.Amount);
        DropObject(*reward.Item, unit, stage);
    }
}
