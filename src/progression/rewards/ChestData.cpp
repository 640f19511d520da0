#include "progression/rewards/ChestData.h"

#include "engine/render/Picture.h"
#include "progression/items/ItemData.h"

void LevelWeights::Fields(FieldVisitor& fields) { fields("weightAtLevel", weightAtLevel); }

float ChestData::GetWeight(int32_t grade, int32_t level) const {
    if (grade < 0 || grade >= std::ssize(_weightAtGrade)) return 0.0f;
    const std::vector<float>& weights = _weightAtGrade[grade].weightAtLevel;
    return level >= 0 && level < std::ssize(weights) ? weights[level] : 0.0f;
}

void ChestData::Fields(FieldVisitor& fields) {
    fields("smallIcon", _smallIcon)("levelRewardIcon", _levelRewardIcon)("levelSettings", _levelSettings)("expPerOpen", _expPerOpen);
    fields("itemTag", _itemTag)("itemSubTag", _itemSubTag)("items", _items)("weightAtGrade", _weightAtGrade)("rewardsAtLevel", _rewardsAtLevel);
}
