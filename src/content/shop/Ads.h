/*
 * Holds the advertisements of the shop, the client that shows them and what a user has seen of
 * them. AdSettingsSo lists the AdData; AdServiceClient finds one by its short id and checks its
 * limit against the views in AdProgresses. Those views are kept under the same short id, so an
 * advertisement whose id changes loses its count.
 */
#pragma once

#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "net/services/AdService.h"
#include "progression/rewards/IPremiumGrants.h"
#include "records/state/ShopRecords.h"
#include "records/values/DateTime.h"
#include "records/values/SerializableGuid.h"

#include <functional>
#include <set>

class UserClient;

enum class EAdType { None, Banner, Interstitial, Rewarded };
/* CanShowAd lets Unlimited pass without a look at the count, compares DailyLimited with viewLimit
   and refuses None. */
enum class EAdViewLimitType { None, Unlimited, DailyLimited };
enum class EAdShownResult { None, Success, Fail };

struct AdData {
    SerializableGuid id;
    std::string name;
    EAdType type = EAdType::None;
    EAdViewLimitType viewLimitType = EAdViewLimitType::None;
    /* Under DailyLimited, 0 refuses even the first view. */
    int32_t viewLimit = 0;

    uint32_t GetId() const { return id.GetShortId(); }
    void Fields(FieldVisitor& fields) { fields("id", id)("name", name)("type", type)("viewLimitType", viewLimitType)("viewLimit", viewLimit); }
};

class AdSettingsSo final : public GamerServiceSettingsTSo<AdSettings> {
public:
    const std::vector<AdData>& GetAds() const { return _ads; }
    void Fields(FieldVisitor& fields) override {
        GamerServiceSettingsTSo::Fields(fields);
        fields("ads", _ads);
    }

private:
    std::vector<AdData> _ads;
};

class AdServiceClient final : public GamerServiceClientT<AdServiceClient, AdService, AdSettingsSo>, public IAdRemoval {
public:
    void Initialize(const GamerServiceSettingsSo& settingsSo) override;
    const AdData* GetAd(uint32_t id) const;
    int32_t GetAdView(UserClient& viewer, uint32_t adId) const;
    int32_t GetViewLimit(uint32_t adId) const;
    bool CanShowAd(UserClient& viewer, uint32_t adId) const;
    void ShowAd(UserClient& viewer, uint32_t adId, std::function<void(EAdShownResult)> callback);
    /* A skipped advertisement must still pass CanShowAd, and its film is left out while the
       tutorial is loaded. */
    void AddSkip(uint32_t adId) { _skipped.insert(adId); }
    void RemoveSkip(uint32_t adId) { _skipped.erase(adId); }
    void SetRemoveAdTo(UserClient& user) override;

private:
    Task<> ShowAsync(uint32_t adId, std::function<void(EAdShownResult)> callback);
    std::set<uint32_t> _skipped;
    /* Set while a film runs; a second ShowAd then ends in Fail. */
    bool _isShowing = false;
};

class AdProgresses : public Lifetime {
public:
    explicit AdProgresses(UserClient& user) : _user(user) {}
    void LoadPersistentDataNew(const NewModels::AdProgresses& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::AdProgresses& data) const;

    int32_t GetAdView(uint32_t adId) const;
    void AddAdView(uint32_t adId);
    bool HasRemoveAds() const { return _removeAds; }
    void SetRemoveAds(bool removeAds);
    void Refresh();

private:
    void Stamp();
    UserClient& _user;
    OrderedMap<uint32_t, int32_t> _views;
    /* The default value means that no time is known yet; Activate then stamps the present one. */
    DateTime _lastRefreshTime;
    bool _removeAds = false;
    Subscription _onDayChanged;
};
