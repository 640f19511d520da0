#pragma once

#include "progression/rewards/RewardStatsGenerator.h"

/// Lets the hero and the tree in the running battle raise what it pays.
class VT_RewardStatsGenerator final : public RewardStatsGenerator {
public:
    RewardStats Generate(Hero& hero) const override;

    void Fields(FieldVisitor& fields) override;

private:
    uint32_t _deathTreeExpId = 0;
    std::vector<uint32_t> _ticketCurrencyIds;
};
