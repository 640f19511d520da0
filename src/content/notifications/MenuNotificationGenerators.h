#pragma once

#include "content/notifications/MenuNotificationGenerator.h"
#include "content/quests/QuestSettings.h"

/// The hero's things and skills that can grow.
class HeroMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override;
    void Fields(FieldVisitor& fields) override;

private:
    MenuId _heroMenuId;
    MenuId _equipmentMenuId;
    /// Those of weapons, necklaces and rings.
    std::vector<MenuId> _equipmentSubMenuIds;
    MenuId _skillMenuId;
};

/// Pets that can grow.
class PetMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override { return {_petHomeMenuId, _petTabMenuId}; }
    void Fields(FieldVisitor& fields) override { fields("petHomeMenuId", _petHomeMenuId)("petTabMenuId", _petTabMenuId); }

private:
    MenuId _petHomeMenuId;
    MenuId _petTabMenuId;
};

/// Quests that can be cleared, a tab for each type. The guide quest has its own place on the screen.
class QuestMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override;
    void Fields(FieldVisitor& fields) override { fields("questMenuId", _questMenuId)("questMenuTabIds", _questMenuTabIds)("questTypes", _questTypes); }
    void OnFieldsRead() override;

private:
    MenuId _questMenuId;
    std::vector<MenuId> _questMenuTabIds;
    std::vector<EQuestType> _questTypes;
};

/// Worlds that can be entered today, and records that pay, a tab for each tag.
class WorldMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override;
    void Fields(FieldVisitor& fields) override { fields("worldHomeMenuId", _worldHomeMenuId)("worldTabMenuIds", _worldTabMenuIds)("worldTags", _worldTags); }
    void OnFieldsRead() override;

private:
    MenuId _worldHomeMenuId;
    std::vector<MenuId> _worldTabMenuIds;
    std::vector<std::string> _worldTags;
};

/// Fruits and enemies of the collection that can grow.
class DeathTreeMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override;
    void Fields(FieldVisitor& fields) override;

private:
    MenuId _deathTreeMenuId;
    MenuId _fruitMenuId;
    /// Those of branches, bodies and roots.
    std::vector<MenuId> _subFruitMenuIds;
    MenuId _collectionMenuId;
};

/// Today's reward waits.
class DailyRewardMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override { return {_dailyRewardMenuId}; }
    void Fields(FieldVisitor& fields) override { fields("dailyRewardMenuId", _dailyRewardMenuId); }

private:
    MenuId _dailyRewardMenuId;
};

/// An event has something for today.
class EventMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override { return {_eventMenuId}; }
    void Fields(FieldVisitor& fields) override { fields("eventMenuId", _eventMenuId); }

private:
    MenuId _eventMenuId;
};
