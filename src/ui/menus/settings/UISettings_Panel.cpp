/*
 * Shows the player's account and settings, and carries out what he taps. GetChoices is the one
 * table behind the toggles: Listen takes the setter of each entry, UpdateUI its present value, so
 * a toggle is tied to both in one place. Changes go to SettingManager together with the user. The
 * cloud save runs as a routine, one at a time, and ends in a message.
 */
#include "ui/menus/settings/UISettings_Panel.h"

#include "app/ApplicationManager.h"
#include "app/ApplicationSettings.h"
#include "app/settings/GameSettings.h"
#include "app/settings/SettingManager.h"
#include "battle/graphics/HeroLook.h"
#include "engine/input/Input.h"
#include "engine/platform/Device.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Texts.h"
#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "records/values/StringUtils.h"
#include "state/CloudSaveServiceClient.h"
#include "state/UserClient.h"

#include <fmt/format.h>

// One entry of the table in GetChoices. It refers to the panel's own toggle, so it must not
// outlive the panel.
struct UISettings_Panel::Choice {
    Toggle& toggle;
    bool isOn;
    std::function<void(SettingManager&, UserClient&, bool)> choose;
};

std::vector<UISettings_Panel::Choice> UISettings_Panel::GetChoices() const {
    const GameSettings& chosen = GetUser()->GetGameSettings();
    // Off is silence; on is as loud as it was made.
    const auto setMusic = [](SettingManager& settings, UserClient& user, bool isOn) { settings.SetMusicVolume(user, isOn ? 1.0f : 0.0f); };
    const auto setSound = [](SettingManager& settings, UserClient& user, bool isOn) { settings.SetSoundVolume(user, isOn ? 1.0f : 0.0f); };
    // A volume counts as on above zero, so 0.4 shows as on. Switching that off and on again leaves
    // 1.0, since the setters above know only full and silent. The other entries pass their bool
    // straight on.
    return {
        {*_musicToggle, chosen.GetMusicVolume() > 0.0f, setMusic},
        {*_soundToggle, chosen.GetSoundVolume() > 0.0f, setSound},
        {*_effectToggle, chosen.IsVFXEnabled(), &SettingManager::SetVFXEnabled},
        {*_damageEffectToggle, chosen.IsFloatingPopupEnabled(), &SettingManager::SetFloatingPopupEnabled},
        {*_acquiredEffectToggle, chosen.IsDisplayAcquiredEnabled(), &SettingManager::SetDisplayAcquiredEnabled},
        {*_shakingEffectToggle, chosen.IsCameraShakerEnabled(), &SettingManager::SetCameraShakerEnabled},
        {*_autoPowerSaveToggle, chosen.IsAutoPowerSaveEnabled(), &SettingManager::SetAutoPowerSaveEnabled},
    };
}

void UISettings_Panel::Listen(Subscriptions& on) {
    for (const Choice& choice : GetChoices()) {
        // The setter is copied into the handler, because the table is gone after this loop while
        // the handler stays.
        on += choice.toggle.OnValueChangedEvent.Add([this, choose = choice.choose](bool isOn) { choose(SettingManager::GetInstance(), *GetUser(), isOn); });
    }
    const auto onClick = [&on](const UIButtonController& button, std::function<void()> action) { on += button.GetButton().OnClickedEvent.Add(std::move(action)); };
    onClick(*_copyBtn, [this] {
        Input::Get().SetClipboard(GetUser()->GetAuth().GetUid());
        GameUi::Get().ShowMessage({"Settings_Copied", true});
    });
    onClick(*_cameraFollowBtn, [this] {
        SettingManager::GetInstance().NextCameraFollowMode(*GetUser());
        // Redrawn at once, so that the button names the mode that now holds.
        UpdateUI();
    });
    onClick(*_languageBtn, [this] {
        // Two languages take turns: Korean goes to "en", whatever else is set goes to "ko".
        SettingManager::GetInstance().SetLanguage(*GetUser(), Texts::GetLanguage() == ELanguage::Korean ? "en" : "ko");
        UpdateUI();
    });
    onClick(*_cloudSaveBtn, [this] {
        // Taps during a running save are dropped; once it has ended, the next tap starts another.
        if (!_cloudSaveRoutine.IsRunning()) _cloudSaveRoutine = StartRoutine(TryCloudSaveRoutine());
    });
    onClick(*_powerSaveBtn, [] { SettingManager::GetInstance().SetPowerSaveEnabled(true); });
    onClick(*_reviewBtn, [] { AppStores::OpenStoreUrl(); });
    onClick(*_inquiryBtn, [this] { Device::OpenLink(GetInquiryLink()); });
    const ApplicationSettings& application = ApplicationManager::GetInstance().GetSettings();
    // This handler and the next two keep a reference to the settings, which must therefore stay in
    // place as long as the buttons listen.
    onClick(*_cafeBtn, [&application] { Device::OpenLink(application.GetCommunityUrl()); });
    onClick(*_termBtn, [&application] { Device::OpenLink(application.GetTermUrl()); });
    onClick(*_privacyBtn, [&application] { Device::OpenLink(application.GetPrivacyPolicyUrl()); });
    onClick(*_quitBtn, [] { GameUi::Get().OpenAlertAsync(AlertTags::Quit, [] { IApplication::Get().Quit(); }); });
}

void UISettings_Panel::UpdateUI() {
    _heroImg->SetPicture(HeroLook::GetPortrait(GetUser()->GetHero()));
    // The name is hung on as a suffix, so the label before it stays a localized text.
    _nicknameTxt->GetLocalize()->SetSuffix(": " + GetUser()->GetAuth().GetNickname());
    _uidTxt->SetText("UID: " + GetUser()->GetAuth().GetUid(), false);
    _versionTxt->SetText("v" + Device::GetIdentity().version, false);
    // Silently: only what the player does himself changes his settings.
    for (const Choice& choice : GetChoices()) choice.toggle.SetOnSilently(choice.isOn);
    // Mode 1 is named after the tree; every other mode gets the name of the character.
    const bool isTreeFollowed = GetUser()->GetGameSettings().GetCameraFollowMode() == 1;
    _cameraFollowBtn->GetTxt()->SetText(isTreeFollowed ? "Home_DeathTree" : "Home_Character", true);

    // What leads nowhere isn't there.
    const ApplicationSettings& application = ApplicationManager::GetInstance().GetSettings();
    // Only the store that the app was installed from counts. If that one has no link, the button
    // is hidden even when another store has one.
    _reviewBtn->GetObject().SetActive(!application.GetStores().GetStoreUrl(application.GetStores().GetInstalledAppStore()).empty());
    _inquiryBtn->GetObject().SetActive(!application.GetCsEmail().empty());
    _cafeBtn->GetObject().SetActive(!application.GetCommunityUrl().empty());
    _termBtn->GetObject().SetActive(!application.GetTermUrl().empty());
    _privacyBtn->GetObject().SetActive(!application.GetPrivacyPolicyUrl().empty());
}

std::string UISettings_Panel::GetInquiryLink() const {
    const Auth& auth = GetUser()->GetAuth();
    // The empty lines at the top leave room for the player's own words above the block of details.
    const std::string body = fmt::format("\n\n\n\n\n\n********\nDevice Model: {}\n\nDevice OS: {}\n\nUID: {}\n\nNickname: {}\n********", Device::GetModel(),
                                         Device::GetOperatingSystem(), auth.GetUid(), auth.GetNickname());
    // Subject and body are escaped, because a space, a line break or an "&" in a nickname would
    // otherwise cut the link or change its meaning.
    return fmt::format("mailto:{}?subject={}&body={}", ApplicationManager::GetInstance().GetSettings().GetCsEmail(),
                       StringUtils::EscapeUrl(Device::GetIdentity().name + " 문의"), StringUtils::EscapeUrl(body));
}

Routine UISettings_Panel::TryCloudSaveRoutine() {
    const std::optional<SaveGameStateResponse> response = co_await CloudSaveServiceClient::GetInstance().SaveGameStateAsync(GetUser()->GetPersistentDataNew());
    // No response at all counts as Failed, so each outcome ends in one of the three messages
    // below.
    const ESaveGameStateResult result = response ? response->Result : ESaveGameStateResult::Failed;
    // Saving again too soon has a message of its own, which tells the player to wait rather than
    // that something broke.
    const bool isEarly = result == ESaveGameStateResult::WaitingForNextSaveTime;
    GameUi::Get().ShowMessage({result == ESaveGameStateResult::Success ? "CloudSave_Success" : isEarly ? "CloudSave_Wait" : "CloudSave_Failed", true});
}
