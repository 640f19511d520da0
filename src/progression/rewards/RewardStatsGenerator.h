#pragma once

#include "engine/assets/Asset.h"
#include "progression/rewards/RewardStats.h"

class Hero;

/// Says what multiplies the hero's rewards. This one: nothing; games derive from it.
class RewardStatsGenerator : public Asset {
public:
    virtual RewardStats Generate(Hero& hero) const { return {}; }

    void Fields(FieldVisitor& fields) override;

protected:
    uint32_t GetGoldId() const { return _goldId; }
    uint32_t GetHeroExpId() const { return _heroExpId; }

private:
    uint32_t _goldId = 0;
    uint32_t _heroExpId = 0;
};
