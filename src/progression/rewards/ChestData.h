#pragma once

#include "engine/assets/Asset.h"
#include "progression/growth/LevelSystemSettings.h"
#include "progression/rewards/RewardsPreset.h"

#include <string>

class ItemData;
class Picture;

/// How often things of one grade come out, by the chest's level.
struct LevelWeights {
    std::vector<float> weightAtLevel;

    void Fields(FieldVisitor& fields);
};

/// A chest that can be opened again and again: what may be in it, and what its levels bring.
class ChestData final : public Asset {
public:
    uint32_t GetId() const { return GetShortId(); }
    const Picture* GetSmallIcon() const { return _smallIcon; }
    /// The same chest, once its lid is up.
    const Picture* GetOpenIcon() const { return _openIcon; }
    /// The night behind it.
    const Picture* GetSky() const { return _sky; }
    const Picture* GetLevelRewardIcon() const { return _levelRewardIcon; }
    const LevelSystemSettings& GetLevelSettings() const { return _levelSettings; }
    int64_t GetExpPerOpen() const { return _expPerOpen; }
    /// By these, quests say which chests count.
    const std::string& GetItemTag() const { return _itemTag; }
    const std::string& GetItemSubTag() const { return _itemSubTag; }
    const std::vector<const ItemData*>& GetItems() const { return _items; }
    const std::vector<LevelWeights>& GetWeightAtGrade() const { return _weightAtGrade; }
    /// 0 where the data has none for it.
    float GetWeight(int32_t grade, int32_t level) const;
    /// Given once for each level.
    const std::vector<RewardsPreset>& GetRewardsAtLevel() const { return _rewardsAtLevel; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    const Picture* _smallIcon = nullptr;
    const Picture* _openIcon = nullptr;
    const Picture* _sky = nullptr;
    const Picture* _levelRewardIcon = nullptr;
    LevelSystemSettings _levelSettings;
    int64_t _expPerOpen = 1;
    std::string _itemTag;
    std::string _itemSubTag;
    std::vector<const ItemData*> _items;
    std::vector<LevelWeights> _weightAtGrade;
    std::vector<RewardsPreset> _rewardsAtLevel;
};
