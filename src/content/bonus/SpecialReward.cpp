/*
 * Decides when a special reward is due and hands it over. NewInstance picks the class by type, and
 * Activate then looks at what the player has reached so far. What is due already comes without a
 * popup. An awakening reward that isn't due yet listens to its items and comes with a popup once
 * the last one gets there, while a rank is looked at just in Activate.
 */
#include "content/bonus/SpecialReward.h"

#include "content/bonus/BonusRewardSettings.h"
#include "framework/ui/GameUi.h"
#include "game/tree/DeathTree.h"
#include "progression/growth/Promos.h"
#include "progression/hero/Hero.h"
#include "progression/items/Collections.h"
#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/rewards/IRewardData.h"
#include "progression/rewards/RewardManager.h"
#include "state/UserClient.h"

#include <algorithm>

std::unique_ptr<SpecialReward> SpecialReward::NewInstance(const SpecialRewardData& data, UserClient& user) {
    switch (data.Type) {
    case ESpecialRewardType::Awakening: return std::make_unique<AwakeningSpecialReward>(data, user);
    case ESpecialRewardType::AlreadyStageClear: return std::make_unique<AlreadyStageClearReward>(data, user);
    default: return nullptr;
    }
}

bool SpecialReward::IsOwned() const {
    // RewardData can't be null here, as OnFieldsRead refuses such data. An item may be in the
    // inventory and still be locked, which doesn't count as owned.
    const IInventoryItem* item = _user.GetInventory().GetItemById(_data.RewardData->GetId());
    return item && item->IsUnlocked();
}

void SpecialReward::RewardTo(bool openRewardPopup) const {
    Rewards rewards;
    rewards.AddReward(RewardManager::NewReward(dynamic_cast<const IRewardData&>(*_data.RewardData), _data.RewardAmount));
    rewards.RewardTo(_user);
    // Opened after the giving, with the same rewards that the player has just got.
    if (openRewardPopup) GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
}

// ---- awakenings

bool AwakeningSpecialReward::FindItems() {
    // Generic, because the collections of skills and pets hold different types.
    const auto add = [this](const auto& collection) {
        for (const auto* data : collection.GetAll()) {
            // Those that he hasn't found yet count, too: he has to awaken them first.
            auto* item = dynamic_cast<Item*>(_user.GetInventory().GetItemById(data->GetId()));
            // The limit itself is included: with a TargetValue of "3", grade 3 is in and grade 4
            // is out.
            if (item && data->GetGrade() <= std::stoi(_data.TargetValue)) _items.push_back(item);
        }
    };
    if (_data.TargetKey != "Grade") return false;
    if (_data.TargetTag == "Skill") add(Collections::GetInstance().SkillCollection);
    else if (_data.TargetTag == "Pet") add(Collections::GetInstance().PetCollection);
    else return false;
    return true;
}

bool AwakeningSpecialReward::IsSatisfied() const {
    // With a goal of 5, awakenings of 5, 7 and 5 satisfy it, while 5 and 4 don't.
    return std::ranges::all_of(_items, [goal = std::stoi(_data.GoalValues.front())](const Item* item) { return item->GetAwakening() >= goal; });
}

void AwakeningSpecialReward::Activate() {
    if (!FindItems()) return;
    if (IsSatisfied()) {
        if (!IsOwned()) RewardTo(false);
        return;
    }
    // Any of the items may be the last to get there, so each one is listened to, and the whole
    // group is tested anew each time.
    for (Item* item : _items) _whileWaiting += item->OnAwakeningUpEvent.Add([this] { HandleAwakeningUp(); });
}

void AwakeningSpecialReward::HandleAwakeningUp() {
    if (!IsSatisfied()) return;
    // Stops listening before it gives, so that a further awakening can't give the reward a second
    // time.
    _whileWaiting.Reset();
    RewardTo(true);
}

// ---- ranks

void AlreadyStageClearReward::Activate() {
    if (IsOwned() || _data.TargetTag != "Promo") return;
    const Promos* promos = nullptr;
    if (_data.TargetKey == "Hero") promos = &_user.GetHero().GetPromos();
    if (_data.TargetKey == "DeathTree") promos = &_user.Get<DeathTree>().GetPromos();
    // An unknown key leaves promos null, and an id without a promo is caught by the test below.
    const Promo* promo = promos ? promos->GetPromo(static_cast<uint32_t>(std::stoul(_data.TargetValue))) : nullptr;
    if (promo && promo->IsClear()) RewardTo(false);
}
