#pragma once

#include "progression/items/GameEntity.h"
#include "progression/items/IInventoryItem.h"
#include "progression/locks/OwnedLock.h"
#include "records/state/InventoryRecords.h"
#include "records/values/ObscuredFlexibleNumber.h"

#include <string>

class InventoryItemData;
struct LocalizedString;

/// One kind of thing that a player owns, and how much he has of it. It is there from the start, locked or with nothing
/// of it, and each change goes into his stored state at once.
class InventoryItem : public GameEntity, public IInventoryItem {
public:
    /// Items are made by the ItemFactory. The data outlives them.
    InventoryItem(const InventoryItemData& data, int64_t amount);
    /// Once, right after it was made: the lock may look at all that the thing is.
    void MakeLock();

    const InventoryItemData& GetInventoryItemData() const { return _data; }
    UserClient& GetUser() const { return *_user; }
    uint32_t GetId() const override;
    virtual const LocalizedString& GetLocalizedName() const;
    const Picture* GetIcon() const override;
    int32_t GetGrade() const;
    /// The key of the grade's name.
    std::string GetGradeKey() const;
    int32_t GetOrder() const;
    bool IsSynthesizable() const;
    uint32_t GetSynthesisOutputId() const;

    /// None once it is open.
    ILock* GetLock() const { return _lock.Get(); }
    bool IsUnlocked() const override { return _lock.IsUnlocked(); }

    /// Stays as it was made where the amount is a big number.
    int64_t GetAmount() const override { return _amount; }
    bool HasFlexibleAmount() const;
    const ObscuredFlexibleNumber& GetFlexibleAmount() const { return _flexibleAmount; }
    /// As it is shown.
    std::string GetAmountText() const;

    /// Also while it is locked: the first one may be its key.
    void Gain(int64_t amount) override;
    bool CanSpend(int64_t amount) const override;
    bool Spend(int64_t amount) override;
    void SetAmount(int64_t amount);

    void SetUser(UserClient& user) override { _user = &user; }
    void Activate() override;
    bool IsActivated() const { return _isActivated; }

    virtual NewModels::InventoryItem GetPersistentDataNew() const;
    /// Before Activate.
    virtual void LoadPersistentDataNew(const NewModels::InventoryItem& data);

protected:
    /// The lock has opened and is gone.
    virtual void HandleUnlocked() { UpdateReplica(); }
    void UpdateReplica() const;

private:
    void HandleAmountChanged();

    const InventoryItemData& _data;
    UserClient* _user = nullptr;
    OwnedLock _lock;
    int64_t _amount = 0;
    ObscuredFlexibleNumber _flexibleAmount;
    bool _isActivated = false;
};
