/*
 * Turns a price from data into the amount due for one step or for a run of steps. Both forms of
 * GetItemCost pair the item with an amount: a single step asks GetAmountAt directly, a run goes
 * through GetSum, which calls GetAmountAt for the steps that can differ. Sums stop at the largest
 * number instead of wrapping round to a small or negative price.
 */
#include "progression/items/ItemCostPreset.h"

#include "engine/core/Math.h"
#include "progression/items/InventoryItemData.h"

#include <algorithm>
#include <limits>

ItemCost ItemCostPreset::GetItemCost(int32_t step) const { return {item, GetAmountAt(step)}; }
ItemCost ItemCostPreset::GetItemCost(int32_t step, int32_t count) const { return {item, GetSum(step, count)}; }

void ItemCostPreset::Fields(FieldVisitor& fields) {
    fields("item", item)("costAmount", costAmount)("amount", amount)("amounts", amounts)("incrementalAmount", incrementalAmount);
}

void ItemCostPreset::OnFieldsRead() const {
    if (costAmount == ECostAmount::Step && amounts.empty()) throw ReadError("a price by steps needs amounts");
    if (costAmount == ECostAmount::Incremental && incrementalAmount.MinStep > 0) throw ReadError("the first steps would be free: MinStep should be 0");
    if (costAmount != ECostAmount::None && !item) throw ReadError("a price needs the item that it is paid in");
}

int64_t ItemCostPreset::GetAmountAt(int64_t step) const {
    switch (costAmount) {
    case ECostAmount::Incremental:
        // GetSum counts in 64 bits, so a step may lie beyond 32 bits here; it is held at the
        // largest int32_t before the cast.
        return incrementalAmount.GetValueAt(static_cast<int32_t>(std::min<int64_t>(step, std::numeric_limits<int32_t>::max())));
    case ECostAmount::Step:
        // Nobody pays a price that was forgotten.
        if (amounts.empty()) return std::numeric_limits<int64_t>::max();
        return amounts[std::clamp<int64_t>(step, 0, std::ssize(amounts) - 1)];
    default:
        return amount;
    }
}

int64_t ItemCostPreset::GetSum(int32_t step, int32_t count) const {
    if (costAmount == ECostAmount::None) return amount;
    if (count <= 0) return 0;
    if (costAmount == ECostAmount::Constant) return SaturatingMultiply(amount, count);

    // From the last amount of a list on, all steps cost the same.
    const int64_t end = int64_t{step} + count;
    // With amounts 10, 20, 30, step 1 and count 5, end is 6 and different is 3: the loop adds 20 +
    // 30, then three steps at 30 follow, 140 in all. A start beyond the list skips the loop.
    const int64_t different = costAmount == ECostAmount::Step ? std::clamp<int64_t>(std::ssize(amounts), step, end) : end;
    int64_t sum = 0;
    for (int64_t at = step; at < different; ++at) sum = SaturatingAdd(sum, GetAmountAt(at));
    return different < end ? SaturatingAdd(sum, SaturatingMultiply(GetAmountAt(different), end - different)) : sum;
}
