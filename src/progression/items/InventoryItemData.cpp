#include "progression/items/InventoryItemData.h"

#include "framework/ClassNames.h"

std::string_view InventoryItemData::GetRewardClassName() const { return _overrideRewardClassName.empty() ? GetUsualRewardClassName() : _overrideRewardClassName; }
std::string_view InventoryItemData::GetUsualRewardClassName() const { return ClassNames::InventoryItemReward; }

void InventoryItemData::Fields(FieldVisitor& fields) {
    RewardData::Fields(fields);
    fields("spawn", _spawn)("lockSettings", _lockSettings)("isSynthesizable", _isSynthesizable)("synthesisOutputId", _synthesisOutputId);
    fields("grade", _grade)("order", _order)("hasFlexibleAmount", _hasFlexibleAmount)("overrideRewardClassName", _overrideRewardClassName);
    fields("hasAcquireCondition", _hasAcquireCondition)("acquireConditionText", _acquireConditionText);
}
