#pragma once

#include "content/quests/QuestObjectives.h"

class Enhancement;
class LevelSystem;
class StatSystem;
class UnitManager;

// How the hero and the death tree grow; the target tag is "Hero" or "DeathTree".

/// The level of one enhancement, whose id is the target.
class EnhancementQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override;
    /// None for an id that its owner doesn't have.
    Enhancement* FindEnhancement() const;

protected:
    void Watch() override;
};

/// Levels of trained stats.
class StatQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override;

protected:
    void Watch() override;
    bool IsExhausted() const override;

private:
    /// None for a target that trains nothing.
    const StatSystem* FindStats() const;
};

/// A level to be reached, or with the target 1, how often one was gained.
class LevelQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override;

protected:
    void Watch() override;
    bool IsExhausted() const override;

private:
    bool IsCounting() const { return GetTargetId() == 1; }
    /// None for a target that has no levels.
    LevelSystem* FindLevels() const;
};

/// Throws of the dice.
class PromoAbilityQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override;

protected:
    void Watch() override;
};

/// Levels in the collection of enemies. It has no target.
class EnemyCollectionQuestObjectives final : public QuestObjectives {
public:
    using QuestObjectives::QuestObjectives;
    UITextArgs GetNameTextArgs() const override { return {"Quest_EnemyCollection_Name", true}; }

protected:
    void Watch() override;
    bool IsExhausted() const override;
};
