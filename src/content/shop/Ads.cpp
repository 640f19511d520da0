/*
 * Decides whether an advertisement may be shown, shows it and counts the view. ShowAd asks
 * CanShowAd, then either counts the view at once, for users who are spared the film, or hands over
 * to ShowAsync, which waits for the platform. The counts live in AdProgresses, which is loaded,
 * then activated, and from then on clears them when a new day comes. Changes made after loading go
 * out through GameStateReplicas.
 */
#include "content/shop/Ads.h"

#include "app/ApplicationManager.h"
#include "content/ITutorial.h"
#include "engine/core/Log.h"
#include "engine/services/IAdPlatform.h"
#include "engine/services/OutsideServices.h"
#include "framework/ui/GameUi.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

#include <algorithm>

using namespace GameStateFieldPathIds;

void AdServiceClient::Initialize(const GamerServiceSettingsSo& settingsSo) {
    GamerServiceClientT::Initialize(settingsSo);
    IAdRemoval::Use(this);
}

const AdData* AdServiceClient::GetAd(uint32_t id) const {
    for (const AdData& ad : _settingsSo->GetAds()) {
        if (ad.GetId() == id) return &ad;
    }
    return nullptr;
}
int32_t AdServiceClient::GetAdView(UserClient& viewer, uint32_t adId) const { return viewer.Get<AdProgresses>().GetAdView(adId); }
int32_t AdServiceClient::GetViewLimit(uint32_t adId) const { return GetAd(adId) ? GetAd(adId)->viewLimit : 0; }

bool AdServiceClient::CanShowAd(UserClient& viewer, uint32_t adId) const {
    const AdData* ad = GetAd(adId);
    if (!ad) return false;
    if (ad->viewLimitType == EAdViewLimitType::Unlimited) return true;
    // With a viewLimit of 3 the counts 0, 1 and 2 pass and 3 is refused; a limit type of None is
    // refused too.
    return ad->viewLimitType == EAdViewLimitType::DailyLimited && GetAdView(viewer, adId) < ad->viewLimit;
}

void AdServiceClient::ShowAd(UserClient& viewer, uint32_t adId, std::function<void(EAdShownResult)> callback) {
    if (!CanShowAd(viewer, adId) || _isShowing) {
        GameUi::Get().ShowMessage({"Ad_Failed", true});
        if (callback) callback(EAdShownResult::Fail);
        return;
    }
    // No film here, but the view still counts and the caller hears Success. Skipped ids need a
    // loaded tutorial; without one they show the film.
    if (viewer.Get<AdProgresses>().HasRemoveAds() || (_skipped.contains(adId) && ITutorial::Get() && ITutorial::Get()->IsLoaded())) {
        UserClient::GetLocal()->Get<AdProgresses>().AddAdView(adId);
        if (callback) callback(EAdShownResult::Success);
        return;
    }
    ShowAsync(adId, std::move(callback));
}

Task<> AdServiceClient::ShowAsync(uint32_t adId, std::function<void(EAdShownResult)> callback) {
    _isShowing = true;
    const Ref<AdServiceClient> self = this;
    bool isSeen = false;
    try {
        isSeen = co_await OutsideServices::Get().ads->ShowRewardedAsync();
    } catch (...) {
        // isSeen stays false, so a film that throws ends in Fail for the caller and not in an
        // exception.
        Log::CaughtError("AdServiceClient");
    }
    // The wait can outlast this client or the local user, so both are looked at again before
    // anything of theirs is touched.
    if (!self || !UserClient::GetLocal()) co_return;
    _isShowing = false;
    if (isSeen) UserClient::GetLocal()->Get<AdProgresses>().AddAdView(adId);
    else GameUi::Get().ShowMessage({"Ad_Failed", true});
    if (callback) callback(isSeen ? EAdShownResult::Success : EAdShownResult::Fail);
}

void AdServiceClient::SetRemoveAdTo(UserClient& user) { user.Get<AdProgresses>().SetRemoveAds(true); }

// ----

void AdProgresses::LoadPersistentDataNew(const NewModels::AdProgresses& data) {
    _removeAds = data.removeAds;
    // A missing or unreadable time stays at the default, which Activate takes for a first start.
    _lastRefreshTime = {};
    try {
        if (!data.lastRefreshTime.empty()) _lastRefreshTime = TimeUtils::ToDateTimeFrom(data.lastRefreshTime);
    } catch (const ReadError&) {
        Log::CaughtError("AdProgresses");
    }
    for (const auto& [id, ad] : data.ads) _views[id] = ad.view;
}
void AdProgresses::Activate() {
    if (_lastRefreshTime == DateTime()) Stamp();
    Refresh();
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] { Refresh(); });
}
void AdProgresses::UpdatePersistentDataNew(NewModels::AdProgresses& data) const {
    data.removeAds = _removeAds;
    data.lastRefreshTime = TimeUtils::ToStringYMDHMSFrom(_lastRefreshTime);
    // Emptied first, so that no id of an earlier state stays behind.
    data.ads = {};
    for (const auto& [id, view] : _views) data.ads[id].view = view;
}
int32_t AdProgresses::GetAdView(uint32_t adId) const {
    const int32_t* view = _views.Find(adId);
    return view ? *view : 0;
}
void AdProgresses::AddAdView(uint32_t adId) {
    ++_views[adId];
    // Sends the entry of this one advertisement, not the whole dictionary.
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(Ads_Ads_Id, adId), NewModels::AdProgress{_views[adId]});
}
void AdProgresses::SetRemoveAds(bool removeAds) {
    _removeAds = removeAds;
    GameStateReplicas::AddReplica(Ads_RemoveAdsId, BoolFieldValue(removeAds));
    GameStateReplicas::AddReplica(Ads_LastRefreshTimeId, StringFieldValue(TimeUtils::ToStringYMDHMSFrom(_lastRefreshTime)));
}
void AdProgresses::Stamp() {
    _lastRefreshTime = TimeUtils::Now();
    GameStateReplicas::AddReplica(Ads_RemoveAdsId, BoolFieldValue(_removeAds));
    GameStateReplicas::AddReplica(Ads_LastRefreshTimeId, StringFieldValue(TimeUtils::ToStringYMDHMSFrom(_lastRefreshTime)));
}
void AdProgresses::Refresh() {
    // With 1 day or more the counts are cleared. With -2 only the stamp moves to now and the
    // counts stay. With 0 or -1 nothing changes.
    const int days = TimeUtils::GetTotalDayFromNowDate(_lastRefreshTime);
    if (days < -1) Stamp();
    if (days <= 0) return;
    Stamp();
    _views = {};
    GameStateReplicas::AddReplica(Ads_Ads_Id, DictionaryFieldValue());
}
