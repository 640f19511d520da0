#pragma once

#include "engine/core/Event.h"
#include "progression/abilities/IAbilityOwner.h"
#include "progression/growth/AbilitySlot.h"

struct LocalizedString;
struct PromoData;
class Promos;

namespace NewModels {
struct Promo;
}

/// One promotion: it opens, its boss is beaten, and from then on its abilities work. Besides, it has a slot for an ability
/// from the dice.
class Promo final : public Lifetime, public IAbilityOwner {
public:
    Event<> OnPromoClearEvent;

    Promo(const PromoData& data, int32_t index, Promos& promos);

    const PromoData& GetData() const { return _data; }
    Promos& GetPromos() const { return _promos; }
    UserClient& GetUser() const override;
    uint32_t GetId() const;
    const LocalizedString& GetLocalizedName() const;
    const Picture* GetTierIcon() const;

    /// None once it is open.
    ILock* GetLock() const { return _lock.Get(); }
    bool IsUnlocked() const { return _lock.IsUnlocked(); }
    bool IsClear() const { return _isClear; }
    /// What keeps the player from its boss: its own lock, or else that which the promotion before it opens.
    ILock* GetChallengeLock() const;
    bool CanBeChallenged() const;
    /// Its boss was beaten.
    void Clear();

    const AbilityHandler& GetClearAbilityHandler() const { return _clearAbilityHandler; }
    AbilitySlot& GetAbilitySlot() { return _abilitySlot; }
    const AbilitySlot& GetAbilitySlot() const { return _abilitySlot; }

    void Activate();
    void LoadPersistentDataNew(const NewModels::Promo& data);
    void UpdatePersistentDataNew(NewModels::Promo& data) const;

private:
    void ActivateAbilities();
    void UpdateReplica() const;

    const PromoData& _data;
    Promos& _promos;
    AbilityHandler _clearAbilityHandler;
    AbilitySlot _abilitySlot;
    OwnedLock _lock;
    bool _isClear = false;
    bool _isActivated = false;
};
