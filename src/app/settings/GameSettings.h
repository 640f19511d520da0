#pragma once

#include "records/state/UserRecords.h"

class UserClient;

/// What a player has chosen in the settings, as it is stored. The SettingManager is who changes it and sees to it that
/// it takes effect.
class GameSettings {
public:
    explicit GameSettings(UserClient& user) : _user(user) {}

    float GetMusicVolume() const { return _data.musicVolume; }
    float GetSoundVolume() const { return _data.soundVolume; }
    int32_t GetFPS() const { return _data.fps; }
    const std::string& GetLanguage() const { return _data.language; }
    bool IsVFXEnabled() const { return _data.vfxEnabled; }
    bool IsFloatingPopupEnabled() const { return _data.floatingPopupEnabled; }
    bool IsDisplayAcquiredEnabled() const { return _data.displayAcquiredEnabled; }
    bool IsCameraShakerEnabled() const { return _data.cameraShakerEnabled; }
    /// Which of the sizes that the SettingManager knows.
    int32_t GetCameraZoomMode() const { return _data.cameraZoomMode; }
    /// 0 follows the hero, 1 the death tree.
    int32_t GetCameraFollowMode() const { return _data.cameraFollowMode; }
    bool IsAutoPowerSaveEnabled() const { return _data.autoPowerSaveEnabled; }

    void SetLanguage(const std::string& language);
    void SetMusicVolume(float volume);
    void SetSoundVolume(float volume);
    void SetVFXEnabled(bool isEnabled);
    void SetFloatingPopupEnabled(bool isEnabled);
    void SetDisplayAcquiredEnabled(bool isEnabled);
    void SetCameraShakerEnabled(bool isEnabled);
    void SetCameraZoomMode(int32_t mode);
    void SetCameraFollowMode(int32_t mode);
    void SetAutoPowerSaveEnabled(bool isEnabled);

    void LoadPersistentDataNew(const NewModels::GameSettings& data) { _data = data; }
    /// All of it takes effect.
    void Activate();
    void UpdatePersistentDataNew(NewModels::GameSettings& data) const { data = _data; }

private:
    UserClient& _user;
    NewModels::GameSettings _data;
};
