#pragma once

#include "progression/items/InventoryItemData.h"

/// What is only counted: gold, gems, tickets, materials, dice, runes.
class CurrencyData final : public InventoryItemData {
public:
    std::string_view GetEntityClassName() const override;
    void OnLoaded() const override;
    void OnUnloaded() const override;
    void OnFieldsRead() override;
};
