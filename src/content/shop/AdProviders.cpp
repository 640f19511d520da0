/*
 * Loads and shows rewarded advertisements through the outside platform. Three flags tie the
 * coroutines together: they keep a load or a show from starting while another runs, and let one
 * load serve one show.
 */
#include "content/shop/AdProviders.h"

#include "content/shop/AdSettingsSo.h"
#include "engine/core/Log.h"
#include "engine/services/IAdPlatform.h"
#include "engine/services/OutsideServices.h"

void PrimaryAdController::Initialize(const AdSettingsSo& settings) { _adUnitId = settings.GetSettings().rewardedAdUnitId; }

Task<bool> PrimaryAdController::LoadAsync() {
    if (_isLoading || _isShowing) co_return false;
    _isLoading = true;
    _isLoaded = false;
    try {
        co_await OutsideServices::Get().ads->LoadRewardedAsync(_adUnitId);
        _isLoaded = true;
    } catch (const TaskCancelled&) {
    } catch (...) {
        Log::CaughtError("PrimaryAdController");
    }
    _isLoading = false;
    co_return _isLoaded;
}

Task<bool> PrimaryAdController::ShowAdAsync(EAdType type) {
    if (type != EAdType::Rewarded || _isLoading || _isShowing) co_return false;
    // Loads on demand when the earlier load failed or never ran.
    if (!_isLoaded && !co_await LoadAsync()) co_return false;
    const bool isSeen = co_await ShowLoadedAsync();
    // Not awaited, so the caller gets his answer without waiting for the next load. It has to
    // follow ShowLoadedAsync, since LoadAsync refuses while _isShowing is set.
    PreloadAll();
    co_return isSeen;
}

Task<bool> PrimaryAdController::ShowLoadedAsync() {
    _isShowing = true;
    bool isSeen = false;
    try {
        isSeen = co_await OutsideServices::Get().ads->ShowRewardedAsync();
    } catch (const TaskCancelled&) {
        // The player has left it.
    } catch (...) {
        Log::CaughtError("PrimaryAdController");
    }
    // Cleared after a failure too, so the next show begins with a new load.
    _isShowing = _isLoaded = false;
    co_return isSeen;
}
