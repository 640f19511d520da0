#pragma once

#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "engine/core/OrderedMap.h"
#include "records/state/ShopRecords.h"
#include "records/values/DateTime.h"

class UserClient;

/// How often the player has seen each advertisement today, and whether he has bought himself out of them.
class AdProgresses final : public Lifetime {
public:
    explicit AdProgresses(UserClient&) {}

    int32_t GetAdView(uint32_t adId) const;
    void AddAdView(uint32_t adId);
    bool HasRemoveAds() const { return _removeAds; }
    void SetRemoveAds(bool removeAds);

    /// A new day has no views yet.
    void Refresh();

    void LoadPersistentDataNew(const NewModels::AdProgresses& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::AdProgresses& data) const;

private:
    void StampRefreshTime();
    void UpdateReplicaExceptAd() const;

    OrderedMap<uint32_t, int32_t> _idToAdView;
    DateTime _lastRefreshTime;
    bool _removeAds = false;
    Subscription _onDayChanged;
};
