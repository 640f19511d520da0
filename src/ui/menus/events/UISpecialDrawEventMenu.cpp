/*
 * Lets the tabbed menu open only while its event runs, and gives each page the user's progress.
 * ShowReceived answers an attempt to take a reward, with the reward popup or a message.
 */
#include "ui/menus/events/UISpecialDrawEventMenu.h"

#include "content/events/EventProgresses.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "state/UserClient.h"
#include "ui/popups/UIPopup.h"

bool UISpecialDrawEventMenu_Panel::ShowReceived(const std::optional<Rewards>& rewards) {
    if (rewards) GameUi::Get().OpenRewardPopup(rewards->GetShownRewards());
    else GameUi::Get().ShowMessage({LocalizedTextKey::Message_FailedToAcquireReward, true});
    return rewards.has_value();
}

void UISpecialDrawEventMenu::Fields(FieldVisitor& fields) {
    UITabbedMenu::Fields(fields);
    fields("eventId", _eventId);
}

void UISpecialDrawEventMenu::OnPopupOpen(const UIPopupArgs& args) {
    // The user is taken from the arguments, since the base hasn't handled this opening yet.
    const EventProgress* progress = args.User->Get<EventProgresses>().GetEventProgress(_eventId);
    if (progress && !progress->GetEvent().IsExpired()) UITabbedMenu::OnPopupOpen(args);
    else UIPopup::Of(GetObject()).Close();
}

void UISpecialDrawEventMenu::SetupPanel(UIPanel& panel) {
    // Read without a test for null: OnPopupOpen has turned away a user without this progress
    // before.
    auto& progress = dynamic_cast<SpecialDrawEventProgress&>(*GetUser()->Get<EventProgresses>().GetEventProgress(_eventId));
    // Set before the base sets up the panel, which may need it from then on.
    dynamic_cast<UISpecialDrawEventMenu_Panel&>(panel).SetEventProgress(progress);
    UITabbedMenu::SetupPanel(panel);
}
