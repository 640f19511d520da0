/*
 * Puts to work the ability that the active preset holds for a promotion. A new ability is written
 * into the preset and then read back from it, so TakeFromPreset serves both a roll and a change of
 * preset. The ability starts once the slot is both activated and unlocked, whichever comes last.
 */
#include "progression/growth/AbilitySlot.h"

#include "progression/growth/AbilityPresets.h"
#include "progression/growth/IPromoable.h"
#include "progression/growth/PromoAbility.h"
#include "progression/growth/Promos.h"
#include "progression/growth/PromoSettings.h"
#include "records/state/HeroRecords.h"
#include "state/GameStateReplicas.h"

AbilitySlot::AbilitySlot(Promo& promo, int32_t index) : _promo(promo), _index(index), _abilityHandler(promo.GetData().diceAbilitySettings, 1, promo) {
    _lock.Make(promo.GetData().abilityLockSettings, &promo);
}

// Dereferenced without a check, so the slot's index has to be that of a promotion; each preset has
// a slot for every one.
static AbilityPresetSlot& GetPresetSlot(const AbilitySlot& slot) { return *slot.GetPromo().GetPromos().GetPresets().GetActivatedPreset().GetSlot(slot.GetSlotIndex()); }

void AbilitySlot::SetAbility(std::shared_ptr<PromoAbility> ability) {
    GetPresetSlot(*this).SetAbility(std::move(ability));
    TakeFromPreset();
}

void AbilitySlot::TakeFromPreset() {
    _ability = GetPresetSlot(*this).GetAbility();
    // Cleared before the test for an empty slot, so that a preset with nothing rolled doesn't
    // leave the former ability in the handler.
    _abilityHandler.ClearAbility();
    if (!_ability) return;
    _abilityHandler.AddAbility(_ability->Ability);
    ActivateAbility();
}

bool AbilitySlot::IsLockedInPreset() const { return GetPresetSlot(*this).IsLocked(); }

void AbilitySlot::Activate() {
    // Set first, because ActivateAbility does nothing without it. The callback serves a lock that
    // opens later, and the call below it a slot that is open already.
    _isActivated = true;
    _lock.Activate([this] {
        ActivateAbility();
        UpdateReplica();
    });
    ActivateAbility();
}

void AbilitySlot::ActivateAbility() {
    if (_isActivated && IsUnlocked()) _abilityHandler.Activate();
}

void AbilitySlot::LoadPersistentDataNew(const NewModels::AbilitySlot& data) {
    // The record only tells whether the slot is open; the ability comes from the preset.
    if (data.isUnlocked) _lock.Drop();
}

void AbilitySlot::UpdatePersistentDataNew(NewModels::AbilitySlot& data) const { data.isUnlocked = IsUnlocked(); }

void AbilitySlot::UpdateReplica() const {
    NewModels::AbilitySlot data;
    UpdatePersistentDataNew(data);
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(_promo.GetPromos().GetPromoable().GetPromoAbilitySlotsPathId(), _index), data);
}
