/*
 * Puts each currency into the shared collection while it is loaded, and refuses currency data with
 * a lock.
 */
#include "progression/items/CurrencyData.h"

#include "framework/ClassNames.h"
#include "framework/ContentRules.h"
#include "progression/items/Collections.h"

std::string_view CurrencyData::GetEntityClassName() const { return ClassNames::Currency; }

void CurrencyData::OnLoaded() const {
    InventoryItemData::OnLoaded();
    Collections::GetInstance().CurrencyCollection.Add(*this);
}

void CurrencyData::OnUnloaded() const {
    InventoryItemData::OnUnloaded();
    Collections::GetInstance().CurrencyCollection.Remove(*this);
}

void CurrencyData::OnFieldsRead() {
    InventoryItemData::OnFieldsRead();
    // InventoryItem::CanSpend refuses whatever is locked, so a price in a locked currency would
    // fail however much the player has.
    ContentRules::Require(*this, GetLockSettings().GetLockType() == ELockType::None, "lockSettings", "nobody could pay with it while it is locked");
}
