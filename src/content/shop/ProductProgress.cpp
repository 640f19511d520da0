/*
 * Counts how often one user has bought one product and clears the count when the product's day,
 * week or month is over. LoadPersistentDataNew comes first, then Activate, which starts the
 * period, the lock and the daily task. Purchases, a new period and the lock's callback send the
 * whole record as a replica. A red dot, made when first asked for, tells that the product can be
 * had for an advertisement.
 */
#include "content/shop/ProductProgress.h"

#include "app/ApplicationManager.h"
#include "content/shop/AdProgresses.h"
#include "content/shop/AdServiceClient.h"
#include "progression/items/GameEntityData.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "state/GameStateReplicas.h"
#include "state/PlayedDays.h"
#include "state/StoredTime.h"
#include "state/UserClient.h"

#include <algorithm>

ProductProgress::ProductProgress(const ProductData& data, Chest* chest, UserClient& user) : _data(data), _chest(chest), _user(user) {
    _lock.Make(data.lockSettings, this);
}

// Not below 0: with a quantity lowered to 3 after 5 purchases it gives 0, not -2.
int32_t ProductProgress::GetBuyableQuantity() const { return std::max(0, _data.quantity - _purchaseCount); }

bool ProductProgress::IsBuyable() const {
    if (!IsUnlocked() || _data.quantityType == EProductQuantityType::None || IsOwned()) return false;
    return _data.quantityType == EProductQuantityType::Unlimited || GetBuyableQuantity() > 0;
}

bool ProductProgress::IsOwned() const {
    if (_data.productItemType != EProductItemType::Costume || _data.args.empty()) return false;
    const std::vector<ProductReward>& rewards = _data.args.front().reward.rewards;
    // all_of is true for an empty list, so without the first test a costume that gives nothing
    // would count as owned.
    return !rewards.empty() && std::ranges::all_of(rewards, [this](const ProductReward& reward) {
        const InventoryItem* item = reward.rewardItem ? _user.GetInventory().GetInventoryItemById(reward.rewardItem->GetId()) : nullptr;
        return item && item->GetAmount() > 0;
    });
}

void ProductProgress::OnBuyCompleted() {
    ++_purchaseCount;
    UpdateNotification();
    UpdateReplica();
}

// ---- the calendar

static bool IsPeriodOver(EProductQuantityType type, DateTime since) {
    switch (type) {
    case EProductQuantityType::DailyLimited: return TimeUtils::IsOver(TimeUtils::EPeriod::Day, since);
    case EProductQuantityType::WeeklyLimited: return TimeUtils::IsOver(TimeUtils::EPeriod::Week, since);
    case EProductQuantityType::MonthlyLimited: return TimeUtils::IsOver(TimeUtils::EPeriod::Month, since);
    // Unlimited and AccountLimited have no period, so their count isn't cleared.
    default: return false;
    }
}

void ProductProgress::Refresh() {
    if (!PlayedDays::IsNewDaySince(_lastRefreshTime) || !IsPeriodOver(_data.quantityType, _lastRefreshTime)) return;
    _purchaseCount = 0;
    _lastRefreshTime = TimeUtils::Now();
    UpdateReplica();
}

void ProductProgress::HandleDayChanged() {
    Refresh();
    // Its advertisement may hear of the new day after the product.
    _user.Get<AdProgresses>().Refresh();
    // Last, as the dot depends on both the purchase count and the advertisement's views, which
    // were renewed above.
    UpdateNotification();
}

// ---- the red dot

Notification& ProductProgress::GetNotification() {
    if (!_notification) {
        // Stored before the update, which returns at once while there is none.
        _notification = std::make_unique<Notification>();
        UpdateNotification();
    }
    return *_notification;
}

void ProductProgress::UpdateNotification() {
    if (!_notification) return;
    // Only the first args decide about the dot, even if others cost an advertisement.
    const ProductCost& cost = _data.args.front().cost;
    const bool isByAd = cost.costType == EProductCostType::RewardedAd && IsBuyable();
    _notification->SetNotified(isByAd && AdServiceClient::GetInstance().CanShowAd(_user, cost.rewardedAd.GetRewardedAdId()));
}

// ---- the state

void ProductProgress::LoadPersistentDataNew(const NewModels::ProductProgress& data) {
    if (data.isUnlocked) _lock.Drop();
    _purchaseCount = data.purchasedCount;
    _lastRefreshTime = StoredTime::Read(data.lastRefreshTime, "ProductProgress");
}

void ProductProgress::Activate() {
    // What was never stored begins its first day, week or month now, with what was counted.
    if (_lastRefreshTime == DateTime()) {
        _lastRefreshTime = TimeUtils::Now();
        UpdateReplica();
    }
    // After the stamp, so that a first start keeps its count; a stored period that has ended
    // meanwhile is cleared here.
    Refresh();
    _lock.Activate([this] {
        UpdateNotification();
        UpdateReplica();
    });
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] { HandleDayChanged(); });
}

NewModels::ProductProgress ProductProgress::GetPersistentDataNew() const {
    // Filled by position: the order has to match the members of the record.
    return {IsUnlocked(), _purchaseCount, StoredTime::Write(_lastRefreshTime)};
}

void ProductProgress::UpdateReplica() const {
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Shop_Products_Id, GetId()), GetPersistentDataNew());
}
