#pragma once

#include "content/ContentSettings.h"
#include "content/shop/ProductCost.h"
#include "progression/rewards/LootManager.h"
#include "progression/rewards/Rewards.h"
#include "progression/rewards/RewardsPreset.h"

/// One segment of the wheel.
class RouletteItem final : public ILoot {
public:
    float GetWeight() const override { return _weight; }
    /// New ones each time.
    Rewards GetRewards() const;

    void Fields(FieldVisitor& fields);

private:
    float _weight = 0.0f;
    RewardsPreset _rewards;
};

class RouletteSettings final : public ContentSettings {
public:
    /// Whole turns, beyond what brings the prize below the pointer.
    int32_t GetSpinRound() const { return _spinRound; }
    /// Around the wheel.
    const std::vector<RouletteItem>& GetItems() const { return _items; }
    /// An advertisement, which also says how often the wheel turns each day.
    const ProductCost& GetCost() const { return _cost; }

    void Fields(FieldVisitor& fields) override;

private:
    int32_t _spinRound = 0;
    std::vector<RouletteItem> _items;
    ProductCost _cost;
};
