/*
 * Reads what the data says about a thing that can be owned and checks that it fits together.
 * Fields fills the members; OnFieldsRead then holds them against each other, the grade colours and
 * the known assets. Derived data can add its own checks after these, as CurrencyData does.
 */
#include "progression/items/InventoryItemData.h"

#include "engine/assets/Assets.h"
#include "framework/ClassNames.h"
#include "framework/ContentRules.h"
#include "framework/GameColors.h"

#include <algorithm>

// The view may point into _overrideRewardClassName, so it must not outlive this data.
std::string_view InventoryItemData::GetRewardClassName() const { return _overrideRewardClassName.empty() ? GetUsualRewardClassName() : _overrideRewardClassName; }
std::string_view InventoryItemData::GetUsualRewardClassName() const { return ClassNames::InventoryItemReward; }

void InventoryItemData::Fields(FieldVisitor& fields) {
    RewardData::Fields(fields);
    fields("spawn", _spawn)("lockSettings", _lockSettings)("isSynthesizable", _isSynthesizable)("synthesisOutputId", _synthesisOutputId);
    fields("grade", _grade)("order", _order)("hasFlexibleAmount", _hasFlexibleAmount)("overrideRewardClassName", _overrideRewardClassName);
    fields("hasAcquireCondition", _hasAcquireCondition)("acquireConditionText", _acquireConditionText);
}

void InventoryItemData::OnFieldsRead() {
    const bool isHoldingLock = _lockSettings.GetLockType() == ELockType::ItemHolding;
    // GetAmount of such an item keeps the value it was made with, so a lock waiting for that
    // amount to grow would wait forever.
    ContentRules::Require(*this, !isHoldingLock || !_hasFlexibleAmount, "lockSettings", "ItemHolding never opens where the amount is a big number");
    // The grade must fit the list of colours: if that had five, 0 to 4 would pass and 5 would not.
    ContentRules::Require(*this, _grade >= 0 && _grade < std::ssize(GameUtils::Colors::GradeColorsHex), "grade", "there is no such grade");
    if (!_isSynthesizable) return;
    const auto& entries = Assets::Get().GetEntries();
    // Searches the asset entries rather than Collections, which holds only what loaded levels
    // hold, so the output may belong to a level that isn't loaded.
    const bool hasOutput = std::any_of(entries.begin(), entries.end(), [this](const auto& entry) { return entry->guid.GetShortId() == _synthesisOutputId; });
    ContentRules::Require(*this, hasOutput, "synthesisOutputId", "nothing has this id");
}

void InventoryItemData::RequireHoldingLock() const {
    const bool isRight = _lockSettings.GetLockType() == ELockType::ItemHolding && _lockSettings.GetItemAmount() > 0;
    ContentRules::Require(*this, isRight, "lockSettings", "everybody would own it from the start: it needs an ItemHolding lock with an itemAmount");
}
