/*
 * Declares the generator that marks one menu for unopened mail; the menu's id comes in through
 * Fields and is then used for the group.
 */
#pragma once

#include "content/notifications/MenuNotificationGenerator.h"
#include "engine/core/Fields.h"

/// Mail that nobody has opened.
class PostMenuNotificationGenerator final : public MenuNotificationGenerator {
public:
    void SetupMenuNotification() const override;
    std::vector<MenuId> GetMenuIds() const override { return {_postMenuId}; }
    void Fields(FieldVisitor& fields) override { fields("postMenuId", _postMenuId); }

private:
    MenuId _postMenuId;
};
