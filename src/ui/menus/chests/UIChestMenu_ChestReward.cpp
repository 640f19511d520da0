/*
 * Pages through the level rewards of a chest and takes the one on show. Everything hangs on
 * _targetLevel: opening sets it to a reward that waits, the arrows move it through Show, and
 * Receive takes its reward and moves on. UpdateUI draws the whole page from it.
 */
#include "ui/menus/chests/UIChestMenu_ChestReward.h"

#include "framework/LocalizedTextKey.h"
#include "progression/items/ItemManager.h"
#include "progression/rewards/ChestData.h"
#include "progression/rewards/RewardClient.h"
#include "records/values/FlexibleNumber.h"

void UIChestMenu_ChestReward::OnPopupOpen(const UIPopupArgs& args) {
    const Chest* chest = dynamic_cast<const UIDetail_PopupArgs<Chest>&>(args).Thing.Get();
    // Chosen before the base handles the opening, so that a drawing started from there finds the
    // right level.
    if (chest) _targetLevel = FindWaiting(*chest);
    UIDetail::OnPopupOpen(args);
}

// With 4 reached and 1 and 2 taken, the loop stops at 3. With 1 to 3 taken it stops at 4 without
// asking whether that one is taken too, and with nothing reached it gives 1.
int32_t UIChestMenu_ChestReward::FindWaiting(const Chest& chest) {
    const int32_t reached = chest.GetLevelSystem().GetStep();
    int32_t level = 1;
    while (level < reached && chest.IsRewardAcquiredAt(level)) ++level;
    return level;
}

void UIChestMenu_ChestReward::Listen(Subscriptions& on) {
    on += _prevBtn->GetButton().OnClickedEvent.Add([this] { Show(_targetLevel - 1); });
    on += _nextBtn->GetButton().OnClickedEvent.Add([this] { Show(_targetLevel + 1); });
    on += _receiveBtn->GetButton().OnClickedEvent.Add([this] { Receive(); });
}

void UIChestMenu_ChestReward::Show(int32_t level) {
    // The inner max keeps the upper bound from falling below 1, since std::clamp needs its bounds
    // in order. A step back from 1 asks for 0 and stays at 1.
    _targetLevel = std::clamp(level, 1, std::max(1, GetThing().GetLevelSystem().GetMaxStep()));
    UpdateUI();
}

void UIChestMenu_ChestReward::Receive() {
    const std::optional<Rewards> rewards = GetThing().RewardTo(_targetLevel);
    if (!rewards) return;
    Show(FindWaiting(GetThing()));
    GameUi::Get().OpenRewardPopup(rewards->GetShownRewards());
}

void UIChestMenu_ChestReward::UpdateUI() {
    const Chest& chest = GetThing();
    // The steps count from the first level-up, so step 1 is shown as level 2.
    _levelTxt->SetText(LocalizedTextKey::ChestLevel_Name, true, {{"Level", std::to_string(_targetLevel + 1)}});
    // Of several it is one, by chance: a picture stands for all of them.
    const Rewards rewards = chest.GetLevelRewardsAt(_targetLevel);
    // Frame and amount are taken from this one even when there are several; only the icon changes
    // then. A reward without a grade gets the frame of grade 0.
    const RewardClient& first = rewards.GetRewardByIndex(0);
    _rewardIconImg->SetPicture(rewards.GetRewardCount() == 1 ? first.GetIcon() : chest.GetData().GetLevelRewardIcon());
    _rewardFrameImg->SetPicture(ItemManager::GetInstance().GetFrameByGrade(first.GetGrade().value_or(0)));
    _rewardNameTxt->SetText(FlexibleNumber::ToStringFrom(first.GetAmount()), false);
    const bool isReceived = chest.IsRewardAcquiredAt(_targetLevel);
    _received->SetActive(isReceived);
    _receiveBtn->SetUsable(!isReceived && chest.CanAcquireReward(_targetLevel));
    _prevBtn->GetObject().SetActive(_targetLevel > 1);
    _nextBtn->GetObject().SetActive(_targetLevel < chest.GetLevelSystem().GetMaxStep());
}
