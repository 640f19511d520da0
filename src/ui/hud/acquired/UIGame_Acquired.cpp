/*
 * Queues paid rewards and shows them one at a time in a fixed set of slots. The StageRewards event
 * feeds AddRewards, and OnUpdate takes one reward from the queue per interval and lets ShowNext
 * write it into the next slot in rotation.
 */
#include "ui/hud/acquired/UIGame_Acquired.h"

#include "engine/core/Fields.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "progression/rewards/RewardClient.h"
#include "stages/rewards/StageRewards.h"
#include "ui/hud/acquired/UIGame_AcquiredSlot.h"

void UIGame_Acquired::Fields(FieldVisitor& fields) {
    fields("container", _container)("updateInterval", _updateInterval)("minWidth", _minWidth)("widthDelta", _widthDelta)("maxQueue", _maxQueue);
}

void UIGame_Acquired::OnCreate() {
    for (UIGame_AcquiredSlot* slot : _container->GetComponentsOfChildren<UIGame_AcquiredSlot>()) _slots.push_back(slot);
}

void UIGame_Acquired::OnEnable() {
    _rewarded = StageRewards::OnRewardedEvent->Add([this](const StageRewards& paid) {
        std::vector<ReceivedReward> rewards;
        for (const auto& reward : paid.GetRewardAll()) rewards.push_back({reward->GetIcon(), reward->GetAmount()});
        AddRewards(rewards);
    });
}

void UIGame_Acquired::AddRewards(const std::vector<ReceivedReward>& rewards) {
    // The limit is tested once per batch, not per reward: with 39 waiting and a maximum of 40, a
    // batch of 5 still goes in whole and makes 44.
    if (!IsRunning() || _rewardQueue.size() >= size_t(_maxQueue)) return;
    for (const ReceivedReward& reward : rewards) {
        if (reward.Amount > 0) _rewardQueue.push_back(reward);
    }
}

void UIGame_Acquired::UpdateUI() {
    for (const Ref<UIGame_AcquiredSlot>& slot : _slots) slot->UpdateUI();
}

void UIGame_Acquired::OnUpdate() {
    if (!Time::IsDue(_nextUpdateTime)) return;
    // Counted from now, so after a long frame the missed rewards don't come in a burst.
    _nextUpdateTime = Time::Now() + _updateInterval;
    if (!_rewardQueue.empty() && !_slots.empty()) ShowNext();
}

void UIGame_Acquired::ShowNext() {
    UIGame_AcquiredSlot& newest = *_slots[_nextSlotIndex];
    // Going round, this reaches the slot that was written longest ago: with 4 slots, 3 is followed
    // by 0. OnUpdate has made sure that there is a slot, as the remainder by zero is undefined.
    _nextSlotIndex = (_nextSlotIndex + 1) % _slots.size();
    newest.ClearRewards();
    newest.AddReward(_rewardQueue.front().Icon, _rewardQueue.front().Amount);
    _rewardQueue.pop_front();
    // Must come before the widths, which are taken from the sibling order. With 320 and 20, index
    // 0 becomes 320 wide and index 3 becomes 380.
    newest.GetObject().SetLastSibling();
    newest.UpdateUI();
    for (const Ref<UIGame_AcquiredSlot>& slot : _slots) {
        RectTransform& rect = RectTransform::Of(slot->GetObject());
        rect.SetSize({_minWidth + _widthDelta * float(slot->GetObject().GetSiblingIndex()), rect.GetSize().y});
    }
}
