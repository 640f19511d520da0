#include "ui/menus/status/UIUserStatus.h"

#include "online/RankServiceClient.h"
#include "records/values/FlexibleNumber.h"
#include "ui/hud/status/UIUserStatus_PopupArgs.h"
#include "ui/menus/status/UIUserStatus_Detail.h"
#include "ui/menus/status/UIUserStatus_Panel.h"

void UIUserStatus::Fields(FieldVisitor& fields) {
    UIPopupView::Fields(fields);
    fields("detailPopupSpawn", _detailPopupSpawn);
}

void UIUserStatus::OnPopupOpen(const UIPopupArgs& args) {
    StopAllRoutines();
    const auto& status = dynamic_cast<const UIUserStatus_PopupArgs&>(args);
    _isOwn = status.UserStatus != nullptr;
    _userStatus = status.UserStatus;
    _loadingGo->SetActive(!_isOwn);
    _tabGroup->Open(args.User);
    UIPopupView::OnPopupOpen(args);
    if (!_isOwn) StartRoutine(RetrieveRoutine(status.Nickname));
}

Routine UIUserStatus::RetrieveRoutine(std::string nickname) {
    const std::optional<FetchUserStatusResponse> response = co_await RankServiceClient::GetInstance().RetrieveUserStatus(nickname);
    _loadingGo->SetActive(false);
    // Without an answer there is nothing but his name.
    auto userStatus = std::make_shared<VT_ShortGameState>(response && response->Success ? response->UserStatus : VT_ShortGameState::NewInstance());
    userStatus->Nickname = nickname;
    _userStatus = std::move(userStatus);
    Refresh();
}

void UIUserStatus::Listen(Subscriptions& on) {
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] { SetupActivatedPanel(); });
}

void UIUserStatus::UpdateUI() {
    _nicknameTxt->SetText(_userStatus->Nickname, false);
    _stageTxt->SetText(std::to_string(_userStatus->HighestStageStep), false);
    _totalPowerTxt->SetText(FlexibleNumber::ToStringFrom(_userStatus->GetTotalPower()), false);
    SetupActivatedPanel();
}

void UIUserStatus::SetupActivatedPanel() {
    auto& panel = dynamic_cast<UIUserStatus_Panel&>(_panelGroup->GetPanel(_tabGroup->GetActivatedIndex()));
    panel.Setup(GetUser(), _userStatus, _isOwn);
}

void UIUserStatus::OpenDetailPopup(std::string titleKey, std::vector<UnitStat*> attributes) const {
    auto args = std::make_unique<UIUserStatus_Detail_PopupArgs>();
    args->User = GetUser();
    args->TitleKey = std::move(titleKey);
    args->Attributes = std::move(attributes);
    GameUi::Get().OpenPopup(_detailPopupSpawn, std::move(args));
}
