#pragma once

#include "content/shop/AdSettingsSo.h"
#include "engine/core/Task.h"
#include "net/services/AdService.h"
#include "progression/rewards/IPremiumGrants.h"

#include <functional>
#include <memory>
#include <set>

class IAdProvider;
class UserClient;

enum class EAdShownResult { None, Success, Fail };

/// Advertisements as a price: whether the player may still see one today, and that he has. Who has bought himself out
/// of them pays nothing, yet no more often than all others.
class AdServiceClient final : public GamerServiceClientT<AdServiceClient, AdService, AdSettingsSo>, public IAdRemoval {
public:
    AdServiceClient();
    ~AdServiceClient() override;

    void Initialize(const GamerServiceSettingsSo& settingsSo) override;

    /// None for an id that isn't there.
    const AdData* GetAd(uint32_t adId) const;
    /// Today.
    int32_t GetAdView(UserClient& viewer, uint32_t adId) const;
    int32_t GetViewLimit(uint32_t adId) const;
    bool CanShowAd(UserClient& viewer, uint32_t adId) const;

    /// Always answers, and tells the player when there was none.
    void ShowAd(UserClient& viewer, uint32_t adId, std::function<void(EAdShownResult)> callback);
    void PreloadAll();

    void SetRemoveAdTo(UserClient& user) override;

    // ---- what newcomers needn't see, while they are led through the game
    void AddSkip(uint32_t adId) { _adIdToSkip.insert(adId); }
    void RemoveSkip(uint32_t adId) { _adIdToSkip.erase(adId); }
    bool SkipRewardedAd(uint32_t adId) const;

private:
    Task<> ShowAdAsync(AdData ad, std::function<void(EAdShownResult)> callback);

    std::set<uint32_t> _adIdToSkip;
    std::unique_ptr<IAdProvider> _adProvider;
};
