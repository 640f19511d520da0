/*
 * Shows a player's nickname, portrait and level, and opens the popup that tells more. Setup hands
 * in the user, Follow subscribes to the changes, and UpdateUI draws everything anew. Setup and
 * OnEnable both lead to Follow, so they may come in either order. For the player's own nickname
 * the popup receives a finished status, for another one just the nickname.
 */
#include "ui/hud/status/UIGame_UserStatus.h"

#include "battle/graphics/HeroLook.h"
#include "engine/ui/Image.h"
#include "framework/ui/GameUi.h"
#include "net/services/AuthServiceClient.h"
#include "progression/equipment/Equipments.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "progression/hero/UserStats.h"
#include "records/values/StringUtils.h"
#include "state/UserClient.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/hud/status/UIUserStatus_PopupArgs.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

void UIGame_UserStatus::Fields(FieldVisitor& fields) {
    fields("userStatusPopupSpawn", _userStatusPopupSpawn)("userStatusBtn", _userStatusBtn)("characterIconImg", _characterIconImg);
    fields("nicknameTxt", _nicknameTxt)("levelBar", _levelBar);
}

// With markup off, a nickname that contains tags is shown as it was written.
void UIGame_UserStatus::OnCreate() { _nicknameTxt->GetLabel().SetMarkup(false); }

void UIGame_UserStatus::OnEnable() { Follow(); }

void UIGame_UserStatus::Setup(UserClient& user) {
    _user = &user;
    // While it isn't running, following is left to OnEnable.
    if (IsRunning()) Follow();
}

void UIGame_UserStatus::Follow() {
    // Follow runs again with each Setup and each enabling. Without this reset the handlers would
    // pile up, and those of an earlier user would stay.
    _whileEnabled.Reset();
    // The user is looked at when the button is pressed, not now. GetNickname needs one, so an
    // empty nickname is passed on where there is none.
    _whileEnabled += _userStatusBtn->GetButton().OnClickedEvent.Add([this] { OpenUserStatusPopup(_user ? GetNickname() : ""); });
    if (!_user) return;
    _whileEnabled += AuthServiceClient::OnNicknameSetResponseEvent->Add([this](ESetNicknameResult result) {
        if (result == ESetNicknameResult::Success) UpdateNickname();
    });
    _whileEnabled += _user->GetHero().GetCostumeEquipments().OnEquipChangedEvent.Add([this](int32_t, IEquipment*, IEquipment*) { UpdateHeroIcon(); });
    FollowLevel(_user->GetHero().GetLevelSystem(), *_levelBar);
}

void UIGame_UserStatus::FollowLevel(LevelSystem& level, UISlicedBar& bar) {
    // The handler keeps references to the level and the bar, so both must live until _whileEnabled
    // is reset.
    const auto show = [&level, &bar] { ShowLevel(level, bar); };
    _whileEnabled += level.OnLevelUpEvent.Add(show);
    _whileEnabled += level.OnExpChangedEvent.Add(show);
    // The events tell only of later changes, so the present level is drawn at once.
    show();
}

void UIGame_UserStatus::ShowLevel(const LevelSystem& level, UISlicedBar& bar) {
    // At the highest level the bar is drawn full, whatever the experience says.
    bar.SetValue(level.IsLevelMax() ? 1.0f : level.GetNormalizedExp(), StringUtils::GetLevelStr(level.GetStep()), false);
}

void UIGame_UserStatus::UpdateUI() {
    if (!_user) return;
    UpdateNickname();
    UpdateHeroIcon();
    ShowLevel(_user->GetHero().GetLevelSystem(), *_levelBar);
}

const std::string& UIGame_UserStatus::GetNickname() const { return _user->GetAuth().GetNickname(); }
void UIGame_UserStatus::UpdateNickname() { _nicknameTxt->SetText(GetNickname(), false); }

void UIGame_UserStatus::UpdateHeroIcon() { _characterIconImg->SetPicture(HeroLook::GetPortrait(_user->GetHero())); }

void UIGame_UserStatus::OpenUserStatusPopup(const std::string& nickname) {
    if (!nickname.empty()) Open(nickname);
}

void UIGame_UserStatus::Open(const std::string& nickname) {
    if (!_user) return;
    auto args = std::make_unique<UIUserStatus_PopupArgs>();
    args->User = _user;
    if (nickname == GetNickname()) {
        args->UserStatus = MakeOwnStatus();
        // Set here and not in MakeOwnStatus, so that it also reaches a status which a subclass has
        // made.
        args->UserStatus->HighestStageStep = _user->GetUserStats().GetHighestStageStep();
    } else {
        args->Nickname = nickname;
    }
    GameUi::Get().OpenPopup(_userStatusPopupSpawn, std::move(args));
}

std::unique_ptr<ShortGameState> UIGame_UserStatus::MakeOwnStatus() const {
    return std::make_unique<ShortGameState>(ShortGameState::NewInstance(GetNickname(), _user->GetPersistentDataNew()));
}
