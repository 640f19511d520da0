/*
 * Draws one day's card, either at rest through Setup or with a burst and a punch through Receive
 * at the moment its present is given.
 */
#include "ui/menus/gifts/UIDailyRewardContent_PanelItem.h"

#include "engine/animation/Tweens.h"
#include "framework/LocalizedTextKey.h"

void UIDailyRewardContent_PanelItem::Setup(int32_t day, std::shared_ptr<const IReward> reward, bool isReceived) {
    GetObject().SetName("Day" + std::to_string(day));
    _dayTxt->SetText(LocalizedTextKey::DailyReward_Day, true, {{"Day", std::to_string(day)}});
    _rewardSlot->Setup(std::move(reward), false);
    _rewardSlot->UpdateUI();
    _dimmed->SetActive(isReceived);
    // Clears what an earlier Receive switched on, since a card may be set up again.
    _burst->SetActive(false);
}

void UIDailyRewardContent_PanelItem::Receive() {
    _dimmed->SetActive(true);
    _burst->SetActive(true);
    // Ends a punch still running, so that the new one doesn't start from a scale in mid-swing.
    Tweens::CompleteAll(GetObject());
    Tweens::PunchScale(GetObject(), Vec3(0.15f, 0.15f, 0.0f), 0.4f, 6, 0.5f);
}
