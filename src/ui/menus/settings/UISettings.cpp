#include "ui/menus/settings/UISettings.h"

#include "app/settings/GameSettings.h"
#include "app/settings/SettingManager.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Texts.h"
#include "engine/ui/Toggle.h"
#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "net/IApplication.h"
#include "state/UserClient.h"

void UISettings::OnPopupOpen(const UIPopupArgs& args) {
    _user = args.User;
    Refresh();
}

void UISettings::Listen(Subscriptions& on) {
    on += _musicToggle->OnValueChangedEvent.Add([this](bool isOn) { SettingManager::GetInstance().SetMusicVolume(*_user, isOn ? 1.0f : 0.0f); });
    on += _languageBtn->GetButton().OnClickedEvent.Add([this] {
        SettingManager::GetInstance().SetLanguage(*_user, Texts::GetLanguage() == ELanguage::Korean ? "en" : "ko");
        UpdateUI();
    });
    on += _quitBtn->GetButton().OnClickedEvent.Add([] { GameUi::Get().OpenAlertAsync(AlertTags::Quit, [] { IApplication::Get().Quit(); }); });
}

void UISettings::UpdateUI() {
    _nicknameTxt->GetLocalize()->SetSuffix(": " + _user->GetAuth().GetNickname());
    _musicToggle->SetOnSilently(_user->GetGameSettings().GetMusicVolume() > 0.0f);
}
