#include "progression/items/CurrencyData.h"

#include "framework/ClassNames.h"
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
