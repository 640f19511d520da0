/*
 * Decides whether a player may see an advertisement, has it shown and counts the view. ShowAd goes
 * one of three ways: it refuses, grants success at once to those who have bought themselves out or
 * may skip this one, or leaves it to the provider in a coroutine. The limit is tested before the
 * other two, so it binds those who see nothing as well. Limits come from the settings, counts from
 * AdProgresses.
 */
#include "content/shop/AdServiceClient.h"

#include "content/ITutorial.h"
#include "content/shop/AdProgresses.h"
#include "content/shop/AdProviders.h"
#include "framework/ui/GameUi.h"
#include "state/UserClient.h"

#include <algorithm>

AdServiceClient::AdServiceClient() = default;
AdServiceClient::~AdServiceClient() = default;

static std::unique_ptr<IAdProvider> NewAdProvider(EAdProvider provider) {
    switch (provider) {
    case EAdProvider::PrimaryNetwork: return std::make_unique<PrimaryAdController>();
    case EAdProvider::SecondaryNetwork: return std::make_unique<SecondaryAdController>();
    // Without a provider the game runs on, and ShowAdAsync reports each advertisement as failed.
    default: return nullptr;
    }
}

void AdServiceClient::Initialize(const GamerServiceSettingsSo& settingsSo) {
    // Has to come first, as the lines below read the settings.
    GamerServiceClientT::Initialize(settingsSo);
    IAdRemoval::Use(this);
    _adProvider = NewAdProvider(_settings->adProvider);
    if (_adProvider) _adProvider->Initialize(*_settingsSo);
}

const AdData* AdServiceClient::GetAd(uint32_t adId) const {
    const auto found = std::ranges::find(_settingsSo->GetAds(), adId, &AdData::GetId);
    return found == _settingsSo->GetAds().end() ? nullptr : &*found;
}

int32_t AdServiceClient::GetAdView(UserClient& viewer, uint32_t adId) const { return viewer.Get<AdProgresses>().GetAdView(adId); }

int32_t AdServiceClient::GetViewLimit(uint32_t adId) const {
    const AdData* ad = GetAd(adId);
    return ad ? ad->viewLimit : 0;
}

bool AdServiceClient::CanShowAd(UserClient& viewer, uint32_t adId) const {
    const AdData* ad = GetAd(adId);
    if (!ad) return false;
    if (ad->viewLimitType == EAdViewLimitType::Unlimited) return true;
    // With a limit of 3 the counts 0, 1 and 2 allow another view and 3 doesn't. A limit type other
    // than these two refuses.
    return ad->viewLimitType == EAdViewLimitType::DailyLimited && GetAdView(viewer, adId) < ad->viewLimit;
}

// The mark counts only there: after a restart the quests begin before it is known whether the player is still led.
bool AdServiceClient::SkipRewardedAd(uint32_t adId) const { return _adIdToSkip.contains(adId) && ITutorial::Get() && ITutorial::Get()->IsLoaded(); }

void AdServiceClient::ShowAd(UserClient& viewer, uint32_t adId, std::function<void(EAdShownResult)> callback) {
    if (!CanShowAd(viewer, adId)) {
        GameUi::Get().ShowMessage({"Ad_Failed", true});
        if (callback) callback(EAdShownResult::Fail);
    } else if (viewer.Get<AdProgresses>().HasRemoveAds() || SkipRewardedAd(adId)) {
        UserClient::GetLocal()->Get<AdProgresses>().AddAdView(adId);
        if (callback) callback(EAdShownResult::Success);
    } else {
        // CanShowAd has already found this id, so GetAd doesn't return null here.
        ShowAdAsync(*GetAd(adId), std::move(callback));
    }
}

// Takes the data and the callback by value, since the coroutine goes on after ShowAd has returned.
Task<> AdServiceClient::ShowAdAsync(AdData ad, std::function<void(EAdShownResult)> callback) {
    const bool isSeen = _adProvider && co_await _adProvider->ShowAdAsync(ad.type);
    // The program may have ended meanwhile.
    if (!UserClient::IsLocalActive()) co_return;
    if (isSeen) UserClient::GetLocal()->Get<AdProgresses>().AddAdView(ad.GetId());
    else GameUi::Get().ShowMessage({"Ad_Failed", true});
    if (callback) callback(isSeen ? EAdShownResult::Success : EAdShownResult::Fail);
}

void AdServiceClient::PreloadAll() {
    if (_adProvider) _adProvider->PreloadAll();
}

void AdServiceClient::SetRemoveAdTo(UserClient& user) { user.Get<AdProgresses>().SetRemoveAds(true); }
