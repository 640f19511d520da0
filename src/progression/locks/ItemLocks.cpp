/*
 * Compares the amount, awakening or potential of the lock's owner with the number in the settings.
 * Initialize must come first, because it finds the item that the condition and the watch both use.
 * The handlers only call Unlock, which checks the condition again, so a change that isn't enough
 * leaves the lock closed.
 */
#include "progression/locks/ItemLocks.h"

#include "framework/LocalizedTextKey.h"
#include "progression/items/Item.h"

void ItemHoldingLock::Initialize(const LockSettings& settings, Lifetime* owner) {
    Lockable::Initialize(settings, owner);
    // The cast gives null when the owner is no InventoryItem. Such a lock never opens by itself,
    // since IsMet is false and Watch subscribes to nothing.
    _item = dynamic_cast<InventoryItem*>(owner);
}

UITextArgs ItemHoldingLock::GetUnlockText() const { return MakeText(LocalizedTextKey::Message_ItemHoldingUnlock, "ItemHolding", GetSettings().GetItemAmount()); }
bool ItemHoldingLock::IsMet() const { return _item && _item->GetAmount() >= GetSettings().GetItemAmount(); }

Subscription ItemHoldingLock::Watch() {
    // The event also comes when the amount falls, which does no harm for the same reason.
    return _item ? _item->OnAmountChangedEvent.Add([this](ISpend&) { Unlock(); }) : Subscription();
}

void ItemAwakeningLock::Initialize(const LockSettings& settings, Lifetime* owner) {
    Lockable::Initialize(settings, owner);
    _item = dynamic_cast<Item*>(owner);
}

UITextArgs ItemAwakeningLock::GetUnlockText() const { return MakeText(LocalizedTextKey::Message_ItemAwakeningUnlock, "ItemAwakening", GetSettings().GetItemAwakening()); }
bool ItemAwakeningLock::IsMet() const { return _item && _item->GetAwakening() >= GetSettings().GetItemAwakening(); }

Subscription ItemAwakeningLock::Watch() {
    return _item ? _item->OnAwakeningUpEvent.Add([this] { Unlock(); }) : Subscription();
}

void ItemPotentialLock::Initialize(const LockSettings& settings, Lifetime* owner) {
    Lockable::Initialize(settings, owner);
    _item = dynamic_cast<Item*>(owner);
}

UITextArgs ItemPotentialLock::GetUnlockText() const { return MakeText("Potential_AbilityUnlock", "Potential", GetGoal()); }
bool ItemPotentialLock::IsMet() const { return _item && _item->GetPotential() >= GetGoal(); }

Subscription ItemPotentialLock::Watch() {
    return _item ? _item->OnPotentialUpEvent.Add([this] { Unlock(); }) : Subscription();
}
