/*
 * Works out how much a preset gives: a fixed amount, one that depends on the step, or one rolled
 * anew on each call. OnFieldsRead turns bad data away at loading, and GetAmount counts on its
 * minimum not being above its maximum.
 */
#include "progression/rewards/RewardsPreset.h"

#include "engine/core/Random.h"
#include "framework/ClassNames.h"
#include "progression/items/GameEntityData.h"
#include "progression/rewards/IRewardData.h"

int64_t RewardPreset::GetAmount(int32_t step) const {
    switch (_valueType) {
    // With 3 and 5 the factor is 5 - 3 + 1 = 3, a share each for 3, 4 and 5.
    case EValueType::Random:
        // In double, since the two can be a whole range of integers apart.
        return _minAmount + ToInt64(Random::Unit() * (double(_maxAmount) - _minAmount + 1.0));
    case EValueType::Incremental:
        return _incrementalAmount.GetValueAt(step);
    // Both Flat and None end here.
    default:
        return _amount;
    }
}

std::string_view RewardPreset::GetRewardClassName() const {
    const auto* reward = dynamic_cast<const IRewardData*>(_item);
    return reward ? reward->GetRewardClassName() : ClassNames::InventoryItemReward;
}

void RewardPreset::Fields(FieldVisitor& fields) {
    fields("item", _item)("valueType", _valueType)("amount", _amount)("incrementalAmount", _incrementalAmount)("minAmount", _minAmount)("maxAmount", _maxAmount);
}

void RewardPreset::OnFieldsRead() const {
    if (!_item) throw ReadError("a reward needs its item");
    if (_amount < 0 || _minAmount < 0) throw ReadError("a reward takes nothing away: its amount is below 0");
    // Together with the check above, this keeps the maximum from being negative too.
    if (_minAmount > _maxAmount) throw ReadError("minAmount is more than maxAmount");
}

void RewardsPreset::Fields(FieldVisitor& fields) { fields("rewards", _rewards); }
