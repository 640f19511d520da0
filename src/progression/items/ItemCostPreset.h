#pragma once

#include "framework/ValueCurves.h"

#include <vector>

class InventoryItemData;

/// How a price grows with the step that is bought.
enum class ECostAmount { None, Constant, Step, Incremental };

struct ItemCost {
    const InventoryItemData* Item = nullptr;
    int64_t Amount = 0;
};

/// A price in data: paid in one kind of thing, its amount by level or step.
struct ItemCostPreset {
    const InventoryItemData* item = nullptr;
    ECostAmount costAmount = ECostAmount::None;
    int64_t amount = 0;
    /// For Step; the last one also counts for all later steps.
    std::vector<int64_t> amounts;
    IncrementalValueLong incrementalAmount;

    ItemCost GetItemCost(int32_t step) const;
    /// Of several steps together, beginning with this one.
    ItemCost GetItemCost(int32_t step, int32_t count) const;

    void Fields(FieldVisitor& fields);
    /// Refuses one that would be free where it shouldn't be.
    void OnFieldsRead() const;

private:
    int64_t GetAmountAt(int64_t step) const;
    int64_t GetSum(int32_t step, int32_t count) const;
};
