#pragma once

#include "content/quests/QuestObjectives.h"

class Chest;

// What the player does beside the battle.

/// How often he has come.
class ConnectionQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_Connection_Name", true}; }

protected:
    void Watch() override;
};

/// How many quests of the type that the target tag names, such as "DailyRepeatable", are cleared now.
class QuestClearQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_QuestClear_Name", true, {{"Target", GetTargetTag()}}}; }

protected:
    void Watch() override;
};

/// Chests of one kind, or of "Any". Until it is reached, the advertisement for that kind costs newcomers no time.
class ChestOpenQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    ~ChestOpenQuestObjectives() override { RemoveSkip(); }

    UITextArgs GetNameTextArgs() const override;
    /// None for "Any", and before it is active.
    const Chest* GetTargetChest() const { return _targetChest; }

    void Deactivate() override;

protected:
    void Watch() override;

private:
    void WatchChest(Chest& chest);
    void SkipAd();
    void RemoveSkip();

    Chest* _targetChest = nullptr;
    uint32_t _skipAdId = 0;
};

/// Boosters that run, and each that is started from then on. For the guide all that ever were.
class BoosterQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_Booster_Name", true}; }

protected:
    void Watch() override;
};
