#pragma once

#include "progression/abilities/AbilityHandler.h"

class Promo;
struct PromoAbility;

namespace NewModels {
struct AbilitySlot;
}

/// Where the ability works that the dice have brought for a promotion: what the active preset holds for it.
class AbilitySlot {
public:
    AbilitySlot(Promo& promo, int32_t index);

    int32_t GetSlotIndex() const { return _index; }
    Promo& GetPromo() const { return _promo; }
    /// None where nothing was rolled yet.
    const std::shared_ptr<PromoAbility>& GetPromoAbility() const { return _ability; }
    bool IsEmpty() const { return !_ability; }
    /// None once it is open.
    ILock* GetLock() const { return _lock.Get(); }
    bool IsUnlocked() const { return _lock.IsUnlocked(); }

    /// Also into the active preset.
    void SetAbility(std::shared_ptr<PromoAbility> ability);
    /// Another preset is active now, or was loaded.
    void TakeFromPreset();
    /// In the active preset, the player protects it from the dice.
    bool IsLockedInPreset() const;

    void Activate();
    /// Its new state has to be stored.
    void UpdateReplica() const;

    void LoadPersistentDataNew(const NewModels::AbilitySlot& data);
    void UpdatePersistentDataNew(NewModels::AbilitySlot& data) const;

private:
    void ActivateAbility();

    Promo& _promo;
    int32_t _index;
    AbilityHandler _abilityHandler;
    OwnedLock _lock;
    std::shared_ptr<PromoAbility> _ability;
    bool _isActivated = false;
};
