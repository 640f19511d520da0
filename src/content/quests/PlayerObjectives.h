#pragma once

#include "content/quests/QuestObjectives.h"

// What the player does beside the battle.

/// How often he has come.
class ConnectionQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_Connection_Name", true}; }

protected:
    void Watch() override;
};

/// How many quests of the type that the target tag names are cleared now; only "DailyRepeatable" is known.
class QuestClearQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_QuestClear_Name", true}; }

protected:
    void Watch() override;
};

/// Chests of one kind, or of "Any". Until it is reached, their advertisement costs newcomers no time.
class ChestOpenQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    ~ChestOpenQuestObjectives() override { RemoveSkip(); }
    UITextArgs GetNameTextArgs() const override;

protected:
    void Watch() override;

private:
    void RemoveSkip();

    uint32_t _skippedAd = 0;
};

/// Boosters that were started.
class BoosterQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_Booster_Name", true}; }

protected:
    void Watch() override;
};
