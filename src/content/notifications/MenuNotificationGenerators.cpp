/*
 * Each generator builds the red dots of one feature from the bottom up. It makes a group for the
 * home menu and one for each tab, fills the tabs with the notifications of the player's things,
 * and then adds each finished tab to its parent. The menus own the groups, so the references used
 * here stay valid after a setup ends. The lists of tabs run parallel to kinds, types or tags, so
 * their order in the data decides what each tab shows.
 */
#include "content/notifications/MenuNotificationGenerators.h"

#include "content/ContentProgresses.h"
#include "content/daily/DailyRewardProgresses.h"
#include "content/events/EventProgresses.h"
#include "content/quests/Quest.h"
#include "content/quests/QuestProgresses.h"
#include "game/VT_Collections.h"
#include "progression/enemies/EnemyCollection.h"
#include "progression/items/Inventory.h"
#include "progression/items/Item.h"
#include "progression/locks/NotificationGroup.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "state/UserClient.h"

/// One menu and those of its tabs.
static std::vector<MenuId> Join(std::vector<MenuId> menus, const std::vector<MenuId>& tabs) {
    // The tabs' ids follow the menus' own, in the order of the data.
    menus.insert(menus.end(), tabs.begin(), tabs.end());
    return menus;
}

/// What is shown behind the tab at this index. The first kind has the number 1.
template <class Data, class Kind>
static std::vector<const Data*> GetAllOfTab(const CollectionT<Data>& collection, Kind (Data::*getKind)() const, size_t index) {
    // Index 0 gives kind 1 and index 2 gives kind 3, so the tabs must be listed in the order of
    // the enum's numbers.
    return Collections::GetAllOfKind(collection, getKind, static_cast<Kind>(index + 1));
}

static void CheckSameCount(size_t tabs, size_t contents) {
    // Stops at reading, since the setups index the second list with positions of the first.
    if (tabs != contents) throw ReadError("as many tabs are needed as there are kinds of what they show");
}

// ---- the hero

void HeroMenuNotificationGenerator::Fields(FieldVisitor& fields) {
    fields("heroMenuId", _heroMenuId)("equipmentMenuId", _equipmentMenuId)("equipmentSubMenuIds", _equipmentSubMenuIds)("skillMenuId", _skillMenuId);
}

std::vector<MenuId> HeroMenuNotificationGenerator::GetMenuIds() const { return Join({_heroMenuId, _equipmentMenuId, _skillMenuId}, _equipmentSubMenuIds); }

void HeroMenuNotificationGenerator::SetupMenuNotification() const {
    const Inventory& inventory = GetUser().GetInventory();
    const Collections& data = Collections::GetInstance();
    NotificationGroup& hero = NewGroup(_heroMenuId);
    NotificationGroup& equipment = NewGroup(_equipmentMenuId);
    for (size_t i = 0; i < _equipmentSubMenuIds.size(); ++i) {
        NotificationGroup& kind = NewGroup(_equipmentSubMenuIds[i]);
        // The position of the tab's id picks the equipment type; the player's items for that
        // type's data fill the group.
        AddItems(kind, inventory.GetItemAllFrom(GetAllOfTab(data.EquipmentCollection, &EquipmentData::GetEquipmentType, i)));
        // Comes after the filling, because AddGroup updates the tab from what it holds at that
        // moment.
        AddGroup(equipment, kind);
    }
    // Equipment is itself a parent, so it joins the hero's group only when all its tabs are in.
    AddGroup(hero, equipment);
    NotificationGroup& skills = NewGroup(_skillMenuId);
    AddItems(skills, inventory.GetItemAllFrom(data.SkillCollection.GetAll()));
    AddGroup(hero, skills);
    // The topmost group goes through no AddGroup, which would update it, so that is done here. The
    // other setups with tabs end in the same way.
    hero.UpdateIsNotified();
}

// ---- pets

void PetMenuNotificationGenerator::SetupMenuNotification() const {
    NotificationGroup& home = NewGroup(_petHomeMenuId);
    NotificationGroup& pets = NewGroup(_petTabMenuId);
    // Starts from all pets in the data and asks the inventory for the player's items of them.
    AddItems(pets, GetUser().GetInventory().GetItemAllFrom(Collections::GetInstance().PetCollection.GetAll()));
    AddGroup(home, pets);
    home.UpdateIsNotified();
}

// ---- quests

std::vector<MenuId> QuestMenuNotificationGenerator::GetMenuIds() const { return Join({_questMenuId}, _questMenuTabIds); }
// With three tabs and two types, the third tab would read past the end of the types.
void QuestMenuNotificationGenerator::OnFieldsRead() { CheckSameCount(_questMenuTabIds.size(), _questTypes.size()); }

void QuestMenuNotificationGenerator::SetupMenuNotification() const {
    NotificationGroup& quests = NewGroup(_questMenuId);
    for (size_t i = 0; i < _questMenuTabIds.size(); ++i) {
        NotificationGroup& tab = NewGroup(_questMenuTabIds[i]);
        // Tab and type share the index: the second tab gets the quests of the second type.
        for (Quest* quest : GetUser().GetContentProgresses().GetQuestProgresses().GetQuests(_questTypes[i])) tab.AddNotification(&quest->GetNotification(), false);
        AddGroup(quests, tab);
    }
    quests.UpdateIsNotified();
}

// ---- worlds

std::vector<MenuId> WorldMenuNotificationGenerator::GetMenuIds() const { return Join({_worldHomeMenuId}, _worldTabMenuIds); }
void WorldMenuNotificationGenerator::OnFieldsRead() { CheckSameCount(_worldTabMenuIds.size(), _worldTags.size()); }

void WorldMenuNotificationGenerator::SetupMenuNotification() const {
    NotificationGroup& worlds = NewGroup(_worldHomeMenuId);
    for (size_t i = 0; i < _worldTabMenuIds.size(); ++i) {
        NotificationGroup& tab = NewGroup(_worldTabMenuIds[i]);
        for (WorldGroupProgress* group : GetUser().GetWorldProgresses().GetWorldEnterGroupAll()) {
            // The tag must match exactly. A group whose tag is in no tab lights nothing here, and
            // a tag listed twice puts its groups into both tabs.
            if (group->GetEnterTag() == _worldTags[i]) tab.AddNotification(group->GetNotification(), false);
        }
        AddGroup(worlds, tab);
    }
    worlds.UpdateIsNotified();
}

// ---- the death tree

void DeathTreeMenuNotificationGenerator::Fields(FieldVisitor& fields) {
    fields("deathTreeMenuId", _deathTreeMenuId)("fruitMenuId", _fruitMenuId)("subFruitMenuIds", _subFruitMenuIds)("collectionMenuId", _collectionMenuId);
}

std::vector<MenuId> DeathTreeMenuNotificationGenerator::GetMenuIds() const { return Join({_deathTreeMenuId, _fruitMenuId, _collectionMenuId}, _subFruitMenuIds); }

void DeathTreeMenuNotificationGenerator::SetupMenuNotification() const {
    NotificationGroup& tree = NewGroup(_deathTreeMenuId);
    NotificationGroup& fruits = NewGroup(_fruitMenuId);
    for (size_t i = 0; i < _subFruitMenuIds.size(); ++i) {
        NotificationGroup& kind = NewGroup(_subFruitMenuIds[i]);
        // Fruit types follow the tabs' positions as equipment types do, the first tab showing the
        // type with number 1.
        AddItems(kind, GetUser().GetInventory().GetItemAllFrom(GetAllOfTab(VT_Collections::GetInstance().FruitCollection, &FruitData::GetFruitType, i)));
        AddGroup(fruits, kind);
    }
    AddGroup(tree, fruits);
    NotificationGroup& collection = NewGroup(_collectionMenuId);
    // Enemies aren't taken from the inventory, so their notifications are added directly instead
    // of through AddItems.
    for (EnemyCollectionItem* enemy : GetUser().GetEnemyCollection().GetCollectionItemAll()) collection.AddNotification(&enemy->GetNotification(), false);
    // Fruits and collection are siblings below the tree, and either can light it.
    AddGroup(tree, collection);
    tree.UpdateIsNotified();
}

// ---- gifts

void DailyRewardMenuNotificationGenerator::SetupMenuNotification() const {
    // A single notification needs no tabs. It is added with true, and unlike the other setups this
    // one makes no UpdateIsNotified call afterwards.
    NewGroup(_dailyRewardMenuId).AddNotification(&GetUser().GetContentProgresses().Get<DailyRewardProgresses>().GetNotification(), true);
}

void EventMenuNotificationGenerator::SetupMenuNotification() const {
    NotificationGroup& events = NewGroup(_eventMenuId);
    // The events hang directly below the menu, without tabs. Only progress that exists when this
    // runs is added.
    for (const auto& progress : GetUser().Get<EventProgresses>().GetEventProgressAll()) events.AddNotification(progress->GetNotification(), false);
    events.UpdateIsNotified();
}
