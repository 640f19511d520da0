#pragma once

#include "content/quests/QuestObjectives.h"

// What happens in the battle.

/// Enemies that have fallen.
class EnemyKillQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_EnemyKill_Name", true}; }

protected:
    void Watch() override;
};

/// Skills that the hero has begun to cast.
class SkillCastQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_SkillCast_Name", true}; }

protected:
    void Watch() override;
};

/// The highest stage that was cleared.
class StageClearQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_StageClear_Name", true, {{"Stage", std::to_string(GetMaxProgress())}}}; }

protected:
    void Watch() override;
};

/// How often the player has let his stages go on by themselves.
class StageAutoQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_WaveChallenge_Name", true}; }

protected:
    void Watch() override;
};

/// Reached as soon as skills are cast by themselves.
class SkillAutoQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_SkillAuto_Name", true}; }

protected:
    void Watch() override;
};
