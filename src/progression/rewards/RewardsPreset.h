#pragma once

#include "framework/ValueCurves.h"

#include <string_view>
#include <vector>

class GameEntityData;

enum class EValueType { None, Flat, Incremental, Random };

/// A reward in data: what, and how much of it.
class RewardPreset {
public:
    const GameEntityData* GetItem() const { return _item; }
    /// Fixed; what comes at a step says GetAmount.
    int64_t GetAmount() const { return _amount; }

    int64_t GetAmount(int32_t step) const;
    /// The class that knows how to give it.
    std::string_view GetRewardClassName() const;

    void Fields(FieldVisitor& fields);
    void OnFieldsRead() const;

private:
    const GameEntityData* _item = nullptr;
    EValueType _valueType = EValueType::None;
    int64_t _amount = 0;
    IncrementalValueLong _incrementalAmount;
    /// Of a random one; both can come out.
    int32_t _minAmount = 0;
    int32_t _maxAmount = 0;
};

/// What is given together.
class RewardsPreset {
public:
    const std::vector<RewardPreset>& GetRewards() const { return _rewards; }

    void Fields(FieldVisitor& fields);

private:
    std::vector<RewardPreset> _rewards;
};
