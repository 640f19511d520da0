/*
 * Names the fields of the wheel and its segments for a FieldVisitor, and makes a segment's rewards
 * from its preset.
 */
#include "content/roulette/RouletteSettings.h"

#include "progression/rewards/RewardManager.h"

Rewards RouletteItem::GetRewards() const { return RewardManager::NewRewardsFrom(_rewards, 0); }
void RouletteItem::Fields(FieldVisitor& fields) { fields("weight", _weight)("rewards", _rewards); }

void RouletteSettings::Fields(FieldVisitor& fields) {
    ContentSettings::Fields(fields);
    fields("spinRound", _spinRound)("items", _items)("cost", _cost);
}
