/*
 * Shows a player's status, either the player's own, handed in with the popup args, or another's,
 * fetched by nickname. Both ways end in _userStatus, while _isOwn and _isKnown decide how much of
 * it is shown. The header is drawn here, and the panel of the active tab is set up anew at each
 * redraw and change of tab.
 */
#include "ui/menus/status/UIUserStatus.h"

#include "online/RankServiceClient.h"
#include "records/values/FlexibleNumber.h"
#include "ui/hud/status/UIUserStatus_PopupArgs.h"
#include "ui/menus/status/UIUserStatus_Detail.h"

#include <algorithm>

void UIUserStatus::Fields(FieldVisitor& fields) {
    UIPopupView::Fields(fields);
    fields("detailPopupSpawn", _detailPopupSpawn);
}

void UIUserStatus::OnPopupOpen(const UIPopupArgs& args) {
    // Ends a fetch left from an earlier opening, whose late answer would otherwise replace the
    // status opened now.
    StopAllRoutines();
    const auto& status = dynamic_cast<const UIUserStatus_PopupArgs&>(args);
    // A status in the args marks the player's own; null means that it has to be fetched.
    _isOwn = status.UserStatus != nullptr;
    _userStatus = status.UserStatus;
    _isKnown = _isOwn;
    _loadingGo->SetActive(!_isOwn);
    _tabGroup->Open(args.User);
    UIPopupView::OnPopupOpen(args);
    if (!_isOwn) StartRoutine(RetrieveRoutine(status.Nickname));
}

Routine UIUserStatus::RetrieveRoutine(std::string nickname) {
    const std::optional<FetchUserStatusResponse> response = co_await RankServiceClient::GetInstance().RetrieveUserStatus(nickname);
    _loadingGo->SetActive(false);
    // No response and one without success are treated alike.
    _isKnown = response && response->Success;
    // A new state fills in for an unknown one, so that drawing has something to read. The nickname
    // is set in either case, so it shows even when the fetch failed.
    auto userStatus = std::make_shared<VT_ShortGameState>(_isKnown ? response->UserStatus : VT_ShortGameState::NewInstance());
    userStatus->Nickname = nickname;
    _userStatus = std::move(userStatus);
    Refresh();
}

void UIUserStatus::Listen(Subscriptions& on) {
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] { SetupActivatedPanel(); });
}

void UIUserStatus::UpdateUI() {
    _nicknameTxt->SetText(_userStatus->Nickname, false);
    // A question mark, as the figures of the filled-in state would pass for real ones.
    _stageTxt->SetText(_isKnown ? std::to_string(_userStatus->HighestStageStep) : "?", false);
    _totalPowerTxt->SetText(_isKnown ? FlexibleNumber::ToStringFrom(_userStatus->GetTotalPower()) : "?", false);
    SetupActivatedPanel();
}

UIUserStatus_Panel::EKnown UIUserStatus::GetKnown() const {
    using enum UIUserStatus_Panel::EKnown;
    if (!_isKnown) return Name;
    // all_of is true for an empty range, so a list without slots counts as bare too. Another
    // player is reduced to Figures only if equipment, skills and pets are all bare; a single
    // filled slot gives All.
    const auto isBare = [](const auto& slots) { return std::ranges::all_of(slots, &ShortGameState::Slot::IsEmpty); };
    // Nobody fights without anything.
    const bool isSecret = !_isOwn && isBare(_userStatus->HeroSts.Equipments) && isBare(_userStatus->HeroSts.Skills) && isBare(_userStatus->PetSts.Pets);
    return isSecret ? Figures : All;
}

void UIUserStatus::SetupActivatedPanel() {
    // The tab's index picks the panel, so tabs and panels must be in the same order. A panel of
    // another type makes the cast throw.
    auto& panel = dynamic_cast<UIUserStatus_Panel&>(_panelGroup->GetPanel(_tabGroup->GetActivatedIndex()));
    panel.Setup(GetUser(), _userStatus, _isOwn, GetKnown());
}

void UIUserStatus::OpenDetailPopup(std::string titleKey, std::vector<UnitStat*> attributes) const {
    // The popup takes over the args, title and list included; the list holds pointers to the
    // stats, not copies.
    auto args = std::make_unique<UIUserStatus_Detail_PopupArgs>();
    args->User = GetUser();
    args->TitleKey = std::move(titleKey);
    args->Attributes = std::move(attributes);
    GameUi::Get().OpenPopup(_detailPopupSpawn, std::move(args));
}
