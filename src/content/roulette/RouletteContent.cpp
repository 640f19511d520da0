/*
 * Turns the prize wheel in exchange for its cost. Spin first asks CanSpin, then has the
 * ShopServiceClient take the cost, and only when that succeeds draws an item, gives its rewards
 * and asks for a save. The caller learns the prize and the angle last, so the turning merely shows
 * a settled result.
 */
#include "content/roulette/RouletteContent.h"

#include "content/ContentProgresses.h"
#include "content/roulette/RouletteProgresses.h"
#include "content/roulette/RouletteSettings.h"
#include "content/shop/AdServiceClient.h"
#include "content/shop/ShopServiceClient.h"
#include "state/CloudSaveServiceClient.h"
#include "state/UserClient.h"

void RouletteContent::Initialize(const ContentSettings& settings) { _settings = &dynamic_cast<const RouletteSettings&>(settings); }

const std::vector<RouletteItem>& RouletteContent::GetItems() const { return _settings->GetItems(); }
const ProductCost& RouletteContent::GetCost() const { return _settings->GetCost(); }

// A wheel without a prize would take the advertisement for nothing.
bool RouletteContent::CanSpin(UserClient& user) const {
    return LootManager::GetTotalWeight(GetItems()) > 0.0f && ShopServiceClient::GetInstance().HasBuyCost(user, GetCost());
}

// The views of the advertisement are the count of turns, so the wheel keeps none of its own.
int32_t RouletteContent::GetSpinKey(UserClient& user) const { return AdServiceClient::GetInstance().GetAdView(user, GetCost().rewardedAd.GetRewardedAdId()); }
int32_t RouletteContent::GetMaxSpinKey() const { return AdServiceClient::GetInstance().GetViewLimit(GetCost().rewardedAd.GetRewardedAdId()); }

void RouletteContent::Spin(UserClient& user, SpinCallback callback) const {
    if (!CanSpin(user)) return callback(nullptr, 0.0f);
    // The user is captured by reference and has to outlive the purchase, which may wait for an
    // advertisement.
    ShopServiceClient::GetInstance().Buy(user, GetCost(), [this, &user, callback = std::move(callback)](const BuyResult& result) {
        if (!result.IsSuccess()) return callback(nullptr, 0.0f);
        // CanSpin has asked for a total weight above zero, so there is something to draw.
        const int32_t drawn = LootManager::Select(GetItems());
        const RouletteItem& prize = GetItems()[static_cast<size_t>(drawn)];
        prize.GetRewards().RewardTo(user);
        // Whoever ends the program now would turn it again.
        if (CloudSaveServiceClient::HasInstance()) CloudSaveServiceClient::GetInstance().SaveReplica();
        user.GetContentProgresses().Get<RouletteProgresses>().UpdateNotification();
        const auto count = static_cast<float>(GetItems().size());
        // Segments are counted from 0. With 8 items, the drawn index 2 and 5 rounds this is (6 / 8
        // + 5) * -360 = -2070 degrees; index 0 gives a full turn more than the rounds.
        callback(&prize, ((count - static_cast<float>(drawn)) / count + static_cast<float>(_settings->GetSpinRound())) * -MaxDegree);
    });
}
