/*
 * Leads one promotion from locked through unlocked to cleared. Its abilities need it to be
 * activated, unlocked and cleared, and these can come about at different times, so Activate, the
 * callback of the lock and Clear all go through ActivateAbilities. Whether it can be challenged
 * also depends on the promotion before it. Later changes are sent as replicas, while loading sends
 * nothing.
 */
#include "progression/growth/Promo.h"

#include "progression/growth/IPromoable.h"
#include "progression/growth/Promos.h"
#include "progression/growth/PromoSettings.h"
#include "records/state/HeroRecords.h"
#include "state/GameStateReplicas.h"

Promo::Promo(const PromoData& data, int32_t index, Promos& promos) : _data(data), _promos(promos), _clearAbilityHandler(data.abilitySettings, 1, *this), _abilitySlot(*this, index) {
    _lock.Make(data.lockSettings, this);
}

UserClient& Promo::GetUser() const { return _promos.GetPromoable().GetUser(); }
uint32_t Promo::GetId() const { return _data.GetId(); }
const LocalizedString& Promo::GetLocalizedName() const { return _data.localizedName; }
const Picture* Promo::GetTierIcon() const { return _data.tierIcon; }

/// None for the first.
static const Promo* FindBefore(const Promo& promo) {
    // The index of the slot is also the place of the promotion: 2 leads to the one at 1, and 0 has
    // none before it.
    const int32_t index = promo.GetAbilitySlot().GetSlotIndex();
    return index > 0 ? promo.GetPromos().GetPromoByIndex(size_t(index - 1)) : nullptr;
}

ILock* Promo::GetChallengeLock() const {
    // While it is locked, its own lock is the answer. Once it is open and cleared, GetLock gives
    // none, so nothing is reported as being in the way.
    if (_isClear || !IsUnlocked()) return GetLock();
    const Promo* before = FindBefore(*this);
    return before && !before->IsClear() ? before->GetAbilitySlot().GetLock() : nullptr;
}

// A state of an older version may have won them out of their order: what is missing stays open.
bool Promo::CanBeChallenged() const {
    const Promo* before = FindBefore(*this);
    return IsUnlocked() && !_isClear && (!before || before->IsClear());
}

void Promo::Clear() {
    // Set first, because ActivateAbilities and both records of the state come after it. Listeners
    // are told last and find the promotion up to date.
    _isClear = true;
    ActivateAbilities();
    UpdateReplica();
    _abilitySlot.UpdateReplica();
    OnPromoClearEvent();
}

void Promo::Activate() {
    // ActivateAbilities does nothing without this, so it has to be set before the lock can call
    // back.
    _isActivated = true;
    _lock.Activate([this] {
        ActivateAbilities();
        UpdateReplica();
    });
    _abilitySlot.Activate();
    // For a promotion that was loaded as unlocked and cleared.
    ActivateAbilities();
}

void Promo::ActivateAbilities() {
    if (_isActivated && _isClear && IsUnlocked()) _clearAbilityHandler.Activate();
}

void Promo::LoadPersistentDataNew(const NewModels::Promo& data) {
    _isClear = data.isClear;
    if (data.isUnlocked) _lock.Drop();
}

void Promo::UpdatePersistentDataNew(NewModels::Promo& data) const {
    data.isUnlocked = IsUnlocked();
    data.isClear = _isClear;
}

void Promo::UpdateReplica() const {
    NewModels::Promo data;
    UpdatePersistentDataNew(data);
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(_promos.GetPromoable().GetPromosPathId(), GetId()), data);
}
