/*
 * Lists the boosters of a user as rows with icon, bonus, red dot and lock, and opens the same
 * popup whichever row is clicked. Setup stores the user and refreshes, UpdateUI hands the boosters
 * to the rows, and a row refreshes itself when its booster is unlocked.
 */
#include "ui/hud/menus/UIGame_BoosterGroup.h"

#include "content/boosters/BoosterProgresses.h"
#include "content/boosters/BoosterSettings.h"
#include "content/ContentProgresses.h"
#include "state/UserClient.h"

void UIGame_Booster::Listen(Subscriptions& on) {
    on += _btn->GetButton().OnClickedEvent.Add([this] { GetOuter<UIGame_BoosterGroup>().OpenBoosterPopup(); });
    if (GetThing().GetLock()) on += GetThing().GetLock()->OnUnlockedEvent.Add([this] { Refresh(); });
}

void UIGame_Booster::UpdateUI() {
    _iconImg->SetPicture(GetThing().GetData().icon);
    const Ability* ability = GetThing().GetAbilityHandler().GetAbility(0);
    // Without an ability the text is emptied, so the row doesn't keep an old bonus.
    _timerTxt->SetText(ability ? ability->GetDisplayDescription(ability->GetLevel()).ParameterValues["AttributeValue"] : "", false);
    _uiNotification->SetNotification(&GetThing().GetNotification());
    _uiNotification->UpdateUI();
    _uiLock->SetLock(GetThing().GetLock());
    _uiLock->UpdateUI();
}

void UIGame_BoosterGroup::Fields(FieldVisitor& fields) {
    UIView::Fields(fields);
    fields("boosterPopupSpawn", _boosterPopupSpawn);
}

void UIGame_BoosterGroup::Setup(UserClient* user) {
    // Set before the refresh, since IsEmpty and UpdateUI both read it.
    _user = user;
    Refresh();
}

void UIGame_BoosterGroup::UpdateUI() { _boosters.Show(_user->GetContentProgresses().Get<BoosterProgresses>().GetBoosterAll()); }

void UIGame_BoosterGroup::OpenBoosterPopup() const {
    auto args = std::make_unique<UIPopupArgs>();
    args->User = _user;
    GameUi::Get().OpenPopup(_boosterPopupSpawn, std::move(args));
}
