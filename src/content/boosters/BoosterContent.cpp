/*
 * Makes a player's boosters from the settings and decides what a start costs. RunBooster tells its
 * listeners first, then refuses what can't run, and then runs the booster at once or after a
 * purchase. The callback gets true only if the booster is running by then.
 */
#include "content/boosters/BoosterContent.h"

#include "content/boosters/BoosterProgresses.h"
#include "content/boosters/BoosterSettings.h"
#include "content/ContentProgresses.h"
#include "content/shop/AdProgresses.h"
#include "content/shop/ShopServiceClient.h"
#include "state/UserClient.h"

void BoosterContent::Initialize(const ContentSettings& settings) { _settings = &dynamic_cast<const BoosterSettings&>(settings); }

std::vector<std::unique_ptr<Booster>> BoosterContent::CreateBoosters(UserClient& user) const {
    std::vector<std::unique_ptr<Booster>> boosters;
    // Each booster keeps a reference to its data, so the settings have to outlive them.
    for (const BoosterData& data : _settings->GetBoosters()) boosters.push_back(std::make_unique<Booster>(data, user));
    return boosters;
}

void BoosterContent::RunBooster(UserClient& user, uint32_t boosterId, std::function<void(bool isStarted)> callback) {
    OnTryRunBoosterEvent();
    Booster* booster = user.GetContentProgresses().Get<BoosterProgresses>().GetBooster(boosterId);
    // Tested before the purchase, so that nobody pays for a booster that is locked or running.
    if (!booster || !booster->IsUnlocked() || booster->IsRunning()) return callback(false);

    const bool hasRemoveAds = user.Get<AdProgresses>().HasRemoveAds();
    // Captures copies, because the purchase may answer after this method has returned.
    const auto run = [=] {
        booster->Run(hasRemoveAds ? Booster::Endless : booster->GetData().duration);
        // Run may do nothing, so the answer comes from the state and not from the call.
        callback(booster->IsRunning());
    };
    // A count of 0 makes the first run free.
    if (hasRemoveAds || booster->GetRunningCount() == 0) return run();
    ShopServiceClient::GetInstance().Buy(user, booster->GetData().cost, [=](const BuyResult& result) {
        if (result.IsSuccess()) run();
        else callback(false);
    });
}
