/*
 * Tells how long the player was away and what that earned, both read from the result kept in his
 * progress. The button only closes the popup; OnPopupClosed then has the content pay the local
 * user, if he is still active.
 */
#include "ui/menus/gifts/UIOfflineRewardContent.h"

#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/offline/OfflineRewardContent.h"
#include "content/offline/OfflineRewardProgresses.h"
#include "engine/ui/LocalizedText.h"
#include "state/UserClient.h"
#include "ui/popups/UIPopup.h"

void UIOfflineRewardContent::UpdateUI() {
    const SimulationResult& result = GetUser()->GetContentProgresses().Get<OfflineRewardProgresses>().Result;
    LocalizedText& text = *_desTxt->GetLocalize();
    // 45 minutes take the short message, 120 the one for full hours, and 135 the one with both, as
    // 2 hours and 15 minutes. The test for less than 60 goes first, so 0 is short too, although it
    // divides evenly.
    const char* longMessage = result.TotalMinute % 60 == 0 ? "Offline_HourMessage" : "Offline_Message";
    text.SetKey(result.TotalMinute < 60 ? "Offline_ShortMessage" : longMessage);
    text.SetParameter("Hour", std::to_string(result.TotalMinute / 60));
    text.SetParameter("Minute", std::to_string(result.TotalMinute % 60));
    text.SetParameter("MaxHour", std::to_string(result.MaxHour));
    _slots.Show(result.Rewards.GetShownRewards(), [](UIReward_PanelSlot& slot, const auto& reward) {
        slot.Setup(reward, false);
        slot.UpdateUI();
    });
}

void UIOfflineRewardContent::Listen(Subscriptions& on) {
    on += _receiveBtn->GetButton().OnClickedEvent.Add([this] { UIPopup::Of(GetObject()).Close(); });
}

void UIOfflineRewardContent::OnPopupClosed() {
    UIPopupView::OnPopupClosed();
    if (UserClient::IsLocalActive()) ContentManager::Find<OfflineRewardContent>()->RewardTo(*UserClient::GetLocal());
}
