/*
 * Reads a chest's data and checks that its tables fit together. The number of levels follows from
 * the level settings, and the rewards and each grade's weights must have exactly that many
 * entries. Chest relies on this when it uses its level as an index or a bit.
 */
#include "progression/rewards/ChestData.h"

#include "engine/render/Picture.h"
#include "framework/ContentRules.h"
#include "progression/items/ItemData.h"

#include <map>

void LevelWeights::Fields(FieldVisitor& fields) { fields("weightAtLevel", weightAtLevel); }

float ChestData::GetWeight(int32_t grade, int32_t level) const {
    // A grade or level outside the table weighs 0, so asking for one is harmless and it is never
    // drawn.
    if (grade < 0 || grade >= std::ssize(_weightAtGrade)) return 0.0f;
    const std::vector<float>& weights = _weightAtGrade[grade].weightAtLevel;
    return level >= 0 && level < std::ssize(weights) ? weights[level] : 0.0f;
}

void ChestData::Fields(FieldVisitor& fields) {
    fields("smallIcon", _smallIcon)("openIcon", _openIcon)("sky", _sky)("levelRewardIcon", _levelRewardIcon)("levelSettings", _levelSettings)("expPerOpen", _expPerOpen);
    fields("itemTag", _itemTag)("itemSubTag", _itemSubTag)("items", _items)("weightAtGrade", _weightAtGrade)("rewardsAtLevel", _rewardsAtLevel);
}

void ChestData::OnFieldsRead() {
    // Steps start at 0: a highest step of 9 makes ten levels.
    const int32_t levels = _levelSettings.GetMaxStep() + 1;
    ContentRules::Require(*this, levels <= 32, "levelSettings", "the stored state knows the rewards of levels 0 to 31");
    ContentRules::Require(*this, std::ssize(_rewardsAtLevel) == levels, "rewardsAtLevel", "there should be one for each level, from 0 on");
    for (const LevelWeights& weights : _weightAtGrade) {
        ContentRules::Require(*this, std::ssize(weights.weightAtLevel) == levels, "weightAtGrade", "each grade should have a weight for each level, from 0 on");
    }

    for (const RewardsPreset& rewards : _rewardsAtLevel) {
        const bool isGiven = !rewards.GetRewards().empty() && rewards.GetRewards().front().GetAmount() > 0;
        ContentRules::Require(*this, isGiven, "rewardsAtLevel", "the amount of the first reward says how many are drawn: it can't be 0");
    }

    // Every thing weighs what its grade does: a grade with more of them would come out more often than the rates say.
    std::map<int32_t, int32_t> gradeToCount;
    for (const ItemData* item : _items) {
        if (item) ++gradeToCount[item->GetGrade()];
    }
    // The map is sorted, so its first entry is the lowest grade present and sets the count for the
    // others. With weights 3 and 1 but 2 and 4 items, the grades would come out 6 to 4 instead of
    // 3 to 1.
    for (const auto& [grade, count] : gradeToCount) {
        ContentRules::Require(*this, count == gradeToCount.begin()->second, "items",
                              "there should be as many of grade " + std::to_string(grade) + " as of the lowest: where things are missing, others stand there twice");
        ContentRules::Require(*this, grade < std::ssize(_weightAtGrade), "weightAtGrade", "there is none for grade " + std::to_string(grade));
    }
}
