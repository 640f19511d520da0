/*
 * Counts the views of each advertisement for the current day and remembers whether the player has
 * bought himself out. Changes go out as replicas at once, and UpdatePersistentDataNew writes the
 * whole state. Activate has to follow LoadPersistentDataNew, since the loaded time decides whether
 * the loaded counts still hold.
 */
#include "content/shop/AdProgresses.h"

#include "app/ApplicationManager.h"
#include "content/shop/AdServiceClient.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "state/GameStateReplicas.h"
#include "state/PlayedDays.h"
#include "state/StoredTime.h"

int32_t AdProgresses::GetAdView(uint32_t adId) const {
    // Looked up with Find, so that asking about an advertisement not yet seen adds no entry.
    const int32_t* view = _idToAdView.Find(adId);
    return view ? *view : 0;
}

void AdProgresses::AddAdView(uint32_t adId) {
    const int32_t view = ++_idToAdView[adId];
    // Only this advertisement's element is sent; the others stay as they are.
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Ads_Ads_Id, adId), NewModels::AdProgress{view});
}

void AdProgresses::SetRemoveAds(bool removeAds) {
    _removeAds = removeAds;
    UpdateReplicaExceptAd();
}

void AdProgresses::Refresh() {
    if (!PlayedDays::IsNewDaySince(_lastRefreshTime)) return;
    _idToAdView = {};
    StampRefreshTime();
    // AddAdView sends single elements, so the emptied map has to be sent as a whole, or
    // yesterday's counts would stay in the stored state.
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Ads_Ads_Id, DictionaryFieldValue());
}

void AdProgresses::StampRefreshTime() {
    _lastRefreshTime = TimeUtils::Now();
    UpdateReplicaExceptAd();
}

void AdProgresses::UpdateReplicaExceptAd() const {
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Ads_RemoveAdsId, BoolFieldValue(_removeAds));
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Ads_LastRefreshTimeId, StringFieldValue(StoredTime::Write(_lastRefreshTime)));
}

// ---- the state

void AdProgresses::LoadPersistentDataNew(const NewModels::AdProgresses& data) {
    _removeAds = data.removeAds;
    _lastRefreshTime = StoredTime::Read(data.lastRefreshTime, "AdProgresses");
    for (const auto& [id, ad] : data.ads) _idToAdView[id] = ad.view;
}

void AdProgresses::Activate() {
    // Today is the first day. Unless that is stored, every day would be the first, and the views stay.
    if (_lastRefreshTime == DateTime()) StampRefreshTime();
    Refresh();
    // Who has bought himself out is never shown an advertisement, so none is loaded for him.
    if (!_removeAds && AdServiceClient::HasInstance()) AdServiceClient::GetInstance().PreloadAll();
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] { Refresh(); });
}

void AdProgresses::UpdatePersistentDataNew(NewModels::AdProgresses& data) const {
    data.removeAds = _removeAds;
    data.lastRefreshTime = StoredTime::Write(_lastRefreshTime);
    // It comes as it was loaded, with yesterday's views.
    data.ads = {};
    for (const auto& [id, view] : _idToAdView) data.ads[id].view = view;
}
