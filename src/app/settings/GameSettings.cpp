/*
 * Changes the player's settings one at a time. Each setter goes through Store, which writes the
 * value into _data and then adds a replica under the path id of that field. The setters don't call
 * the SettingManager; Activate does that, for the settings as a whole.
 */
#include "app/settings/GameSettings.h"

#include "app/settings/SettingManager.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"

using namespace GameStateFieldPathIds;

/// Keeps the value, and reports it.
template <class T>
static void Store(T& field, T value, int16_t pathId) {
    // T is deduced from both the field and the value, so their types must match exactly. The path
    // id must belong to the same field, which the compiler can't check: a wrong id would report
    // the value as another setting.
    field = value;
    // There is no comparison with the old value, so setting the same one again is reported too.
    GameStateReplicas::AddReplica(pathId, FieldValue<T>(value));
}

void GameSettings::SetLanguage(const std::string& language) { Store(_data.language, language, GameSettings_Language_Id); }
void GameSettings::SetMusicVolume(float volume) { Store(_data.musicVolume, volume, GameSettings_MusicVolume_Id); }
void GameSettings::SetSoundVolume(float volume) { Store(_data.soundVolume, volume, GameSettings_SoundVolume_Id); }
void GameSettings::SetVFXEnabled(bool isEnabled) { Store(_data.vfxEnabled, isEnabled, GameSettings_VFXEnabled_Id); }
void GameSettings::SetFloatingPopupEnabled(bool isEnabled) { Store(_data.floatingPopupEnabled, isEnabled, GameSettings_FloatingPopupEnabled_Id); }
void GameSettings::SetDisplayAcquiredEnabled(bool isEnabled) { Store(_data.displayAcquiredEnabled, isEnabled, GameSettings_DisplayAcquiredEnabled_Id); }
void GameSettings::SetCameraShakerEnabled(bool isEnabled) { Store(_data.cameraShakerEnabled, isEnabled, GameSettings_CameraShakerEnabled_Id); }
void GameSettings::SetCameraZoomMode(int32_t mode) { Store(_data.cameraZoomMode, mode, GameSettings_CameraZoomMode_Id); }
void GameSettings::SetCameraFollowMode(int32_t mode) { Store(_data.cameraFollowMode, mode, GameSettings_CameraFollowMode_Id); }
void GameSettings::SetAutoPowerSaveEnabled(bool isEnabled) { Store(_data.autoPowerSaveEnabled, isEnabled, GameSettings_AutoPowerSaveEnabled_Id); }

void GameSettings::Activate() {
    // Settings can be activated before there is a manager; then nothing is applied, and the values
    // stay in _data.
    if (SettingManager::HasInstance()) SettingManager::GetInstance().ApplySettings(_user);
}
