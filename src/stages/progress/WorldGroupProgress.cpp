/*
 * Counts the entries that a group of worlds shares and keeps its red dot up to date. Enter only
 * notes that the player is inside; ConsumeEnter counts the entry, and Exit leaves without counting
 * one. Refresh begins a new day for groups with a daily limit. Whatever may change the dot ends in
 * UpdateNotification.
 */
#include "stages/progress/WorldGroupProgress.h"

#include "framework/GameTags.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItemData.h"
#include "progression/locks/Notification.h"
#include "records/state/GameStateFieldPathIds.h"
#include "stages/progress/WorldProgress.h"
#include "stages/stages/StageManager.h"
#include "stages/worlds/WorldData.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

#include <algorithm>
#include <utility>

// Copies the limits but doesn't add the world itself: AddWorld has to follow before anything asks
// for the first world.
WorldGroupProgress::WorldGroupProgress(uint32_t id, const WorldProgress& first)
    : _id(id), _name(first.GetData().GetWorldEnterGroupName()), _enterTag(first.GetData().GetTag()), _enterLimitation(first.GetData().GetEnterLimitation()),
      _enterCost(first.GetData().GetEnterCost().GetItemCost(0)), _maxEnter(first.GetData().GetMaxEnter()) {}

WorldGroupProgress::~WorldGroupProgress() = default;

void WorldGroupProgress::AddWorld(WorldProgress& world) {
    world.SetEnterGroup(this);
    // Only the pointer is kept, so the world has to outlive its use here.
    _worlds.push_back(&world);
    UpdateNotification();
}

std::vector<WorldProgress*> WorldGroupProgress::GetEnterableWorldsByOrderType() const {
    std::vector<WorldProgress*> worlds;
    std::ranges::copy_if(_worlds, std::back_inserter(worlds), &WorldProgress::CanEnter);
    std::ranges::stable_sort(worlds, {}, [](const WorldProgress* world) { return world->GetData().GetOrderInType(); });
    return worlds;
}

bool WorldGroupProgress::ContainsEnterableWorld(uint32_t worldId) const {
    // Belonging to the group is enough; whether the world is open today isn't asked.
    return std::ranges::any_of(_worlds, [worldId](const WorldProgress* world) { return world->GetId() == worldId; });
}

bool WorldGroupProgress::CanEnter() const {
    switch (_enterLimitation) {
    case EEnterLimitation::Unlimited:
        return true;
    case EEnterLimitation::Cost: {
        // Only looks and spends nothing. A cost without an item, or an item that the player lacks
        // or hasn't unlocked, keeps the group shut.
        const IInventoryItem* item = _enterCost.Item ? _worlds.front()->GetUser().GetInventory().GetItemById(_enterCost.Item->GetId()) : nullptr;
        return item && item->IsUnlocked() && item->GetAmount() >= _enterCost.Amount;
    }
    case EEnterLimitation::DailyLimited:
        return HasEntryLeft();
    default:
        return false;
    }
}

void WorldGroupProgress::Enter() {
    _isEntered = true;
    UpdateNotification();
}

void WorldGroupProgress::Exit() {
    _isEntered = _hasEntryOfYesterday = false;
    UpdateNotification();
    OnExitEvent();
}

void WorldGroupProgress::ConsumeEnter() {
    _isEntered = false;
    // Reads the flag and clears it in one go, so it spares one entry at most. Entered before
    // midnight with 2 used, the count falls to 0 in Refresh, stays 0 here and becomes 1 with the
    // next entry.
    if (!std::exchange(_hasEntryOfYesterday, false)) ++_currentEnter;
    UpdateNotification();
    UpdateReplica();
    OnEnteredEvent();
}

void WorldGroupProgress::Refresh() {
    if (_enterLimitation != EEnterLimitation::DailyLimited) return;
    _currentEnter = 0;
    // Also drops an older flag when nobody is inside.
    _hasEntryOfYesterday = _isEntered;
    UpdateReplica();
    UpdateNotification();
}

// ---- the red dot

bool WorldGroupProgress::HasNotification() const { return _enterTag == GameUtils::Tags::Daily || _enterTag == GameUtils::Tags::Record; }

Notification* WorldGroupProgress::GetNotification() {
    if (!HasNotification()) return nullptr;
    if (!_notification) {
        _notification = std::make_unique<Notification>();
        // Needs the notification to be set already, as it returns at once without one. Until
        // somebody first asks for the dot, updates cost nothing.
        UpdateNotification();
    }
    return _notification.get();
}

void WorldGroupProgress::UpdateNotification() {
    if (!_notification || _worlds.empty()) return;
    WorldProgress& first = *_worlds.front();
    // Only groups tagged Daily or Record get this far, so whatever isn't Daily is about rewards
    // waiting in the menu.
    const bool isWorthALook = _enterTag == GameUtils::Tags::Daily
                                  ? first.IsUnlocked() && CanEnter()
                                  : StageManager::HasInstance() && StageManager::GetInstance().CanReceiveManualStageRewards(first.GetUser(), first.GetId());
    _notification->SetNotified(isWorthALook);
}

void WorldGroupProgress::UpdateReplica() const {
    // Only the count is stored. Both flags are lost when the program ends, and with them an entry
    // carried over midnight.
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Worlds_WorldGroups_Id, _id), GetPersistentDataNew());
}
