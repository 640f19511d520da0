#pragma once

#include "content/ContentSettings.h"
#include "progression/rewards/RewardsPreset.h"

class Picture;

enum class EQuestType {
    /// One that was taken out: it keeps its place, since saved games know quests by that.
    None,
    Guide,
    DailyRepeatable,
    WeeklyRepeatable,
    MonthlyRepeatable,
    Repeatable,
    Max,
};

enum class EQuestObjectivesType {
    None,
    EnemyKill,
    Enhancement,
    Stat,
    ItemLevelUp,
    Equip,
    SkillCast,
    ChestOpen,
    World,
    StageClear,
    Level,
    PromoAbility,
    ItemAwakeningUp,
    EnemyCollection,
    Connection,
    Booster,
    QuestClear,
    StageAuto = 99,
    SkillAuto = 100,
};

/// What has to be done. What the targets mean says each type.
struct QuestObjectivesData {
    EQuestObjectivesType type = EQuestObjectivesType::None;
    int32_t maxProgress = 0;
    std::string targetTag;
    uint32_t targetId = 0;

    void Fields(FieldVisitor& fields) { fields("type", type)("maxProgress", maxProgress)("targetTag", targetTag)("targetId", targetId); }
};

/// One quest, as its author made it.
struct QuestData {
    EQuestType type = EQuestType::None;
    const Picture* icon = nullptr;
    QuestObjectivesData objectivesData;
    RewardsPreset rewards;

    void Fields(FieldVisitor& fields);
};

/// All quests. Saved games know them by their place: new ones go to the end of their list, one that is no longer wanted
/// becomes of type None, and a guide quest is replaced where it stands.
class QuestSettings final : public ContentSettings {
public:
    const std::vector<QuestData>& GetQuests() const { return _quests; }
    /// One after the other.
    const std::vector<QuestData>& GetGuideQuests() const { return _guideQuests; }

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<QuestData> _quests;
    std::vector<QuestData> _guideQuests;
};
