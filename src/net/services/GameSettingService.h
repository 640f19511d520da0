/*
 * Describes the settings menu: its rows, the languages, the popups and the frame limits. All of it
 * sits in the settings file's class, which a visitor fills or reads through Fields and others see
 * through getters. The service itself adds nothing; its client only hands out the file it was
 * initialised with.
 */
#pragma once

#include "framework/entities/EntitySpawn.h"
#include "net/services/GamerService.h"
#include "records/values/LocalizedString.h"

enum class EGameSettingType { None, Normal, Toggle, MultiStateToggle };

/// One row of the settings menu.
struct GameSettingData {
    LocalizedString localizedName;
    EGameSettingType type = EGameSettingType::None;
    float minValue = 0.0f;
    float maxValue = 0.0f;
    // A list of any length, separate from the range above; nothing here ties it to `type`.
    std::vector<float> multiStateToggleValues;

    // Not virtual, unlike the Fields of the settings classes.
    void Fields(FieldVisitor& fields);
};

// Empty because the menu's data belongs to the client's file; the service is told only the common
// settings.
struct GameSettingServiceSettings : GamerServiceSettings {};

/// What the settings menu offers, and the limits within which it does.
class GameSettingServiceSettingsSo final : public GamerServiceSettingsTSo<GameSettingServiceSettings> {
public:
    // The getters that return references point into this object, so what they give lasts no longer
    // than it does.
    const std::vector<GameSettingData>& GetGameSettings() const { return _gameSettings; }
    int32_t GetFPSMax() const { return _fPSMax; }
    const std::vector<std::string>& GetSupportedLanguages() const { return _supportedLanguages; }
    const EntitySpawn& GetLanguagePopupData() const { return _languagePopupData; }
    const EntitySpawn& GetPowerSaveSpawnData() const { return _powerSaveSpawnData; }
    int32_t GetPowerSaveRenderFrameInterval() const { return _powerSaveRenderFrameInterval; }
    const EntitySpawn& GetRatePopupData() const { return _ratePopupData; }
    const std::string& GetTermUrl() const { return _termUrl; }
    const std::string& GetPrivacyPolicyUrl() const { return _privacyPolicyUrl; }

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<GameSettingData> _gameSettings;
    int32_t _fPSMax = 0;
    std::vector<std::string> _supportedLanguages;
    EntitySpawn _languagePopupData;
    EntitySpawn _powerSaveSpawnData;
    int32_t _powerSaveRenderFrameInterval = 0;
    EntitySpawn _ratePopupData;
    std::string _termUrl;
    std::string _privacyPolicyUrl;
};

class GameSettingService : public GamerServiceT<GameSettingService, GameSettingServiceSettings> {};

/// Holds its settings for whoever shows them; it asks the server nothing.
class GameSettingServiceClient final : public GamerServiceClientT<GameSettingServiceClient, GameSettingService, GameSettingServiceSettingsSo> {
public:
    // Only after Initialize; until then _settingsSo is null.
    const GameSettingServiceSettingsSo& GetSettingsSo() const { return *_settingsSo; }
};
