/*
 * Declares the generators that make notification groups for the chest, pass and shop menus. Fields
 * reads the menu ids, GetMenuIds tells which menus a generator covers, and SetupMenuNotification
 * makes the groups for the same ids.
 */
#pragma once

#include "content/notifications/MenuNotificationGenerator.h"

/// Chests whose level has brought something.
class ChestMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override { return {_chestHomeMenuId, _chestTabMenuId}; }
    void Fields(FieldVisitor& fields) override;

private:
    MenuId _chestHomeMenuId;
    MenuId _chestTabMenuId;
};

/// Rewards of the passes, a tab for each.
class PassMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override;
    const std::vector<SerializableGuid>& GetPassIds() const { return _passIds; }
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    MenuId _passMenuId;
    // Entry i is the tab of entry i in _passIds, so both lists must be changed together.
    std::vector<MenuId> _passMenuTabIds;
    std::vector<SerializableGuid> _passIds;
};

/// Nobody shall be called to spend: it stays off.
class ShopMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    // The group is made although nothing is added to it, so the id that GetMenuIds names has one.
    void SetupMenuNotification() const override { NewGroup(_shopHomeMenuId); }
    std::vector<MenuId> GetMenuIds() const override { return {_shopHomeMenuId}; }
    void Fields(FieldVisitor& fields) override;

private:
    MenuId _shopHomeMenuId;
};
