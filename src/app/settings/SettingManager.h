#pragma once

#include "engine/assets/Asset.h"
#include "framework/SettingsSingleton.h"

#include <cstdint>
#include <string>
#include <vector>

class UserClient;

class SettingManagerSettings final : public Asset {
public:
    const std::vector<float>& GetCameraZoomSizeAtMode() const { return _cameraZoomSizeAtMode; }
    int32_t GetMaxCameraFollowMode() const { return _maxCameraFollowMode; }

    void Fields(FieldVisitor& fields) override;

private:
    /// How much of the world is seen up and down, halved.
    std::vector<float> _cameraZoomSizeAtMode{9.0f};
    int32_t _maxCameraFollowMode = 1;
};

/// Changes what the player has chosen: each choice is stored with him and takes effect at once.
class SettingManager final : public SettingsSingleton<SettingManager, SettingManagerSettings> {
public:
    explicit SettingManager(const SettingManagerSettings& settings) : SettingsSingleton(settings) {}

    /// All that he chose earlier. Zoom and whom the camera follows are asked for by the cameras themselves.
    void ApplySettings(UserClient& user);

    /// By its two letters; empty is the system's.
    void SetLanguage(UserClient& user, const std::string& language);
    void SetMusicVolume(UserClient& user, float volume);
    void SetSoundVolume(UserClient& user, float volume);
    void SetVFXEnabled(UserClient& user, bool isEnabled);
    void SetFloatingPopupEnabled(UserClient& user, bool isEnabled);
    void SetDisplayAcquiredEnabled(UserClient& user, bool isEnabled);
    void SetCameraShakerEnabled(UserClient& user, bool isEnabled);
    void SetAutoPowerSaveEnabled(UserClient& user, bool isEnabled);
    /// Now, once: nothing is stored.
    void SetPowerSaveEnabled(bool isEnabled);

    /// The first size for a mode that there isn't, or isn't any more.
    float GetCameraZoomAt(int32_t mode) const;
    void NextCameraZoomMode(UserClient& user);
    void NextCameraFollowMode(UserClient& user);
};
