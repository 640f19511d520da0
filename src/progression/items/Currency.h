#pragma once

#include "progression/items/CurrencyData.h"
#include "progression/items/InventoryItem.h"

/// What is only counted: gold, gems, tickets, materials.
class Currency final : public InventoryItem {
public:
    Currency(const CurrencyData& data, int64_t amount) : InventoryItem(data, amount), _data(data) {}

    const CurrencyData& GetCurrencyData() const { return _data; }

private:
    const CurrencyData& _data;
};
