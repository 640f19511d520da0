#pragma once

#include "content/shop/ProductData.h"
#include "engine/core/Event.h"
#include "progression/locks/Notification.h"
#include "progression/locks/OwnedLock.h"
#include "records/state/ShopRecords.h"
#include "records/values/DateTime.h"

#include <memory>

class Chest;
class UserClient;

/// How often the player has bought one product, whether he may again, and for a chest his own one.
class ProductProgress final : public Lifetime {
public:
    /// The data outlives it. `chest` is none for all other products.
    ProductProgress(const ProductData& data, Chest* chest, UserClient& user);

    uint32_t GetId() const { return _data.GetId(); }
    const ProductData& GetData() const { return _data; }
    Chest* GetChest() const { return _chest; }
    /// None once it is open.
    ILock* GetLock() const { return _lock.Get(); }
    bool IsUnlocked() const { return _lock.IsUnlocked(); }
    /// Where there is a limit, how often until it begins anew.
    int32_t GetBuyableQuantity() const;
    /// Not what can only be had once, and is there already.
    bool IsBuyable() const;
    /// An outfit that the player has, wherever it came from: another one would be worth nothing.
    bool IsOwned() const;

    void OnBuyCompleted();
    /// It can be had for an advertisement now.
    Notification& GetNotification();

    void LoadPersistentDataNew(const NewModels::ProductProgress& data);
    void Activate();
    NewModels::ProductProgress GetPersistentDataNew() const;

private:
    void HandleDayChanged();
    void Refresh();
    void UpdateNotification();
    void UpdateReplica() const;

    const ProductData& _data;
    Chest* _chest;
    UserClient& _user;
    OwnedLock _lock;
    int32_t _purchaseCount = 0;
    DateTime _lastRefreshTime;
    std::unique_ptr<Notification> _notification;
    Subscription _onDayChanged;
};
