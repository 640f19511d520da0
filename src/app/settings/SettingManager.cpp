/*
 * Takes a choice down two paths: into the user's GameSettings, where it is kept, and to the part
 * of the engine or the game that makes it felt. The setters walk both, storing first;
 * ApplySettings walks only the second, for choices made earlier. Both go through the same small
 * Apply functions, so a stored value and a fresh one are treated alike. The camera modes are
 * stepped on from the stored mode, and the outcome goes to the current IGameView.
 */
#include "app/settings/SettingManager.h"

#include "app/ApplicationManager.h"
#include "app/power/PowerSaveHandler.h"
#include "app/settings/GameSettings.h"
#include "app/settings/IGameView.h"
#include "engine/audio/Audio.h"
#include "engine/Engine.h"
#include "engine/platform/Device.h"
#include "engine/ui/Texts.h"
#include "state/UserClient.h"

#include <cmath>

void SettingManagerSettings::Fields(FieldVisitor& fields) {
    fields("cameraZoomSizeAtMode", _cameraZoomSizeAtMode)("maxCameraFollowMode", _maxCameraFollowMode);
}

// Brings the volume into 0 to 1 on its way to the sound group: 1.7 is heard as 1 and -0.2 as 0,
// though the setters hand GameSettings the number as it came. NaN needs a check of its own,
// because std::clamp would let it through.
static void ApplyVolume(ESoundGroup group, float volume) {
    // What was stored may be anything.
    Audio::Get().SetGroupVolume(group, std::isfinite(volume) ? std::clamp(volume, 0.0f, 1.0f) : 1.0f);
}

// Without an ApplicationManager nothing is switched, so the choice can still be stored where there
// is none.
static void ApplyAutoPowerSave(bool isEnabled) {
    if (ApplicationManager::HasInstance()) ApplicationManager::GetInstance().GetPowerSaveHandler().SetAutoModeEnabled(isEnabled);
}

// Just "ko" gives Korean; "fr", or "KO" in capitals, gives English. An empty choice leaves Texts
// with the language it has.
static void ApplyLanguage(const std::string& language) {
    if (!language.empty()) Texts::SetLanguage(language == "ko" ? ELanguage::Korean : ELanguage::English);
}

void SettingManager::ApplySettings(UserClient& user) {
    static constexpr int DefaultFrameRate = 60;
    const GameSettings& chosen = user.GetGameSettings();
    ApplyLanguage(chosen.GetLanguage());
    ApplyVolume(ESoundGroup::Music, chosen.GetMusicVolume());
    ApplyVolume(ESoundGroup::Effects, chosen.GetSoundVolume());
    // A stored rate of 0 or less counts as no choice and becomes 60; 30 stays 30.
    Engine::Get().GetPacing().SetFrameRate(chosen.GetFPS() > 0 ? chosen.GetFPS() : DefaultFrameRate);
    IGameView& view = IGameView::Get();
    view.SetVFXEnabled(chosen.IsVFXEnabled());
    view.SetFloatingPopupEnabled(chosen.IsFloatingPopupEnabled());
    view.SetDisplayAcquiredEnabled(chosen.IsDisplayAcquiredEnabled());
    view.SetCameraShakerEnabled(chosen.IsCameraShakerEnabled());
    ApplyAutoPowerSave(chosen.IsAutoPowerSaveEnabled());
    // The game plays itself: nobody touches it for hours, and looks on.
    Device::SetScreenSleepAllowed(false);
}

void SettingManager::SetLanguage(UserClient& user, const std::string& language) {
    user.GetGameSettings().SetLanguage(language);
    ApplyLanguage(language);
}

void SettingManager::SetMusicVolume(UserClient& user, float volume) {
    user.GetGameSettings().SetMusicVolume(volume);
    ApplyVolume(ESoundGroup::Music, volume);
}

void SettingManager::SetSoundVolume(UserClient& user, float volume) {
    user.GetGameSettings().SetSoundVolume(volume);
    ApplyVolume(ESoundGroup::Effects, volume);
}

void SettingManager::SetVFXEnabled(UserClient& user, bool isEnabled) {
    user.GetGameSettings().SetVFXEnabled(isEnabled);
    IGameView::Get().SetVFXEnabled(isEnabled);
}

void SettingManager::SetFloatingPopupEnabled(UserClient& user, bool isEnabled) {
    user.GetGameSettings().SetFloatingPopupEnabled(isEnabled);
    IGameView::Get().SetFloatingPopupEnabled(isEnabled);
}

void SettingManager::SetDisplayAcquiredEnabled(UserClient& user, bool isEnabled) {
    user.GetGameSettings().SetDisplayAcquiredEnabled(isEnabled);
    IGameView::Get().SetDisplayAcquiredEnabled(isEnabled);
}

void SettingManager::SetCameraShakerEnabled(UserClient& user, bool isEnabled) {
    user.GetGameSettings().SetCameraShakerEnabled(isEnabled);
    IGameView::Get().SetCameraShakerEnabled(isEnabled);
}

void SettingManager::SetAutoPowerSaveEnabled(UserClient& user, bool isEnabled) {
    user.GetGameSettings().SetAutoPowerSaveEnabled(isEnabled);
    ApplyAutoPowerSave(isEnabled);
}

// Unlike the automatic mode, this needs an ApplicationManager that exists already.
void SettingManager::SetPowerSaveEnabled(bool isEnabled) {
    PowerSaveHandler& powerSave = ApplicationManager::GetInstance().GetPowerSaveHandler();
    if (isEnabled) powerSave.Activate();
    else powerSave.Deactivate();
}

// ---- the camera

float SettingManager::GetCameraZoomAt(int32_t mode) const {
    const std::vector<float>& sizes = _settings.GetCameraZoomSizeAtMode();
    // With sizes 9 and 12, mode 1 gives 12, while 2 and -1 both give 9. The list must hold at
    // least one size: on an empty one at(0) throws std::out_of_range.
    return mode >= 0 && size_t(mode) < sizes.size() ? sizes[size_t(mode)] : sizes.at(0);
}

/// Round and round; from a mode that there isn't, to the first.
static int32_t GetNextMode(int32_t mode, int32_t count) { return mode >= 0 && mode < count - 1 ? mode + 1 : 0; }

void SettingManager::NextCameraZoomMode(UserClient& user) {
    // With three sizes the modes go 0, 1, 2 and back to 0, and a stored 7 goes to 0 as well. With
    // a single size the mode stays 0.
    const int32_t mode = GetNextMode(user.GetGameSettings().GetCameraZoomMode(), static_cast<int32_t>(_settings.GetCameraZoomSizeAtMode().size()));
    user.GetGameSettings().SetCameraZoomMode(mode);
    // The view takes a size and not a mode, so the new mode is looked up first.
    IGameView::Get().SetCameraSize(GetCameraZoomAt(mode));
}

void SettingManager::NextCameraFollowMode(UserClient& user) {
    const int32_t mode = GetNextMode(user.GetGameSettings().GetCameraFollowMode(), _settings.GetMaxCameraFollowMode());
    user.GetGameSettings().SetCameraFollowMode(mode);
    IGameView::Get().SetCameraFollowMode(mode);
}
