/*
 * Fills the notification groups of the chest and pass menus from the user's progress, and gives
 * the wheel's shared dot what lights it. The menu ids come in through Fields, so they have to be
 * read before SetupMenuNotification runs. That makes a group per menu id, adds what it finds in
 * the progress to the tabs, joins the tabs to their parent and updates the parent at the end.
 */
#include "content/notifications/ShopNotificationGenerators.h"

#include "content/ContentProgresses.h"
#include "content/notifications/SideMenuNotificationGenerators.h"
#include "content/pass/PassProgresses.h"
#include "content/roulette/RouletteProgresses.h"
#include "content/shop/ShopProgress.h"
#include "state/UserClient.h"

// ---- chests

void ChestMenuNotificationGenerator::Fields(FieldVisitor& fields) { fields("chestHomeMenuId", _chestHomeMenuId)("chestTabMenuId", _chestTabMenuId); }

void ChestMenuNotificationGenerator::SetupMenuNotification() const {
    NotificationGroup& home = NewGroup(_chestHomeMenuId);
    NotificationGroup& tab = NewGroup(_chestTabMenuId);
    for (ProductProgress* product : GetUser().Get<ShopProgress>().GetProductProgressesByType(EProductItemType::Chest)) {
        tab.AddNotification(&product->GetChest()->GetRewardNotification(), false);
    }
    AddGroup(home, tab);
    home.UpdateIsNotified();
}

// ---- passes

void PassMenuNotificationGenerator::Fields(FieldVisitor& fields) { fields("passMenuId", _passMenuId)("passMenuTabIds", _passMenuTabIds)("passIds", _passIds); }

void PassMenuNotificationGenerator::OnFieldsRead() {
    // SetupMenuNotification walks both lists with one index: with 3 passes and 2 tabs, index 2
    // would read past the end of the tabs.
    if (_passMenuTabIds.size() != _passIds.size()) throw ReadError("as many tabs are needed as there are passes");
}

std::vector<MenuId> PassMenuNotificationGenerator::GetMenuIds() const {
    std::vector<MenuId> menus = _passMenuTabIds;
    menus.push_back(_passMenuId);
    return menus;
}

void PassMenuNotificationGenerator::SetupMenuNotification() const {
    NotificationGroup& passes = NewGroup(_passMenuId);
    for (size_t i = 0; i < _passIds.size(); ++i) {
        NotificationGroup& tab = NewGroup(_passMenuTabIds[i]);
        PassProgress* pass = GetUser().GetContentProgresses().Get<PassProgresses>().GetPass(_passIds[i].GetShortId());
        // A pass without progress still gets its tab, joined to the parent but with nothing added.
        if (pass) tab.AddNotification(&pass->GetNotification(), false);
        AddGroup(passes, tab);
    }
    passes.UpdateIsNotified();
}

// ---- the shop

void ShopMenuNotificationGenerator::Fields(FieldVisitor& fields) { fields("shopHomeMenuId", _shopHomeMenuId); }

// ---- the wheel

void RouletteMenuNotificationGenerator::AddNotifications(NotificationGroup& group, UserClient& user) {
    // GetNotification calls this through Kind when it first makes the shared group, in place of
    // the empty one of the base.
    group.AddNotification(&user.GetContentProgresses().Get<RouletteProgresses>().GetNotification(), false);
}
