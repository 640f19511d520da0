#pragma once

#include "app/AppStores.h"
#include "engine/assets/Asset.h"
#include "framework/entities/EntitySpawn.h"

/// How the program behaves as a whole, and where it leads its players. The alerts stand in ui/alerts.
class ApplicationSettings final : public Asset {
public:
    /// A toast that stays, also while the game stands still.
    const EntitySpawn& GetUnscaledTimeMessageSpawn() const { return _unscaledTimeMessageSpawn; }
    /// One frame in so many is drawn.
    int32_t GetDefaultRenderFrameInterval() const { return _defaultRenderFrameInterval; }
    int32_t GetPowerSaveRenderFrameInterval() const { return _powerSaveRenderFrameInterval; }
    /// Seconds without a touch.
    float GetPowerSaveAutoActivationTime() const { return _powerSaveAutoActivationTime; }
    const EntitySpawn& GetPowerSavePopupSpawn() const { return _powerSavePopupSpawn; }
    const std::string& GetTermUrl() const { return _termUrl; }
    const std::string& GetPrivacyPolicyUrl() const { return _privacyPolicyUrl; }
    const std::string& GetCommunityUrl() const { return _communityUrl; }
    const AppStores& GetStores() const { return _stores; }
    /// Where players write for help.
    const std::string& GetCsEmail() const { return _csEmail; }

    void Fields(FieldVisitor& fields) override;

private:
    EntitySpawn _unscaledTimeMessageSpawn;
    int32_t _defaultRenderFrameInterval = 1;
    int32_t _powerSaveRenderFrameInterval = 1;
    float _powerSaveAutoActivationTime = 600.0f;
    EntitySpawn _powerSavePopupSpawn;
    std::string _termUrl;
    std::string _privacyPolicyUrl;
    std::string _communityUrl;
    AppStores _stores;
    std::string _csEmail;
};
