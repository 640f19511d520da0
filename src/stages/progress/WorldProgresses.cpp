/*
 * Owns the progress of all worlds and of the groups they name, and remembers where the player was
 * last and on which day entries were last given back. Loading builds the worlds from the settings,
 * which creates the groups on the way, and then lays the stored state over both. Activate must
 * follow the load, since it compares the stored refresh time with today before it starts the daily
 * task and the locks. Lookups return plain pointers that stay owned by the two maps here.
 */
#include "stages/progress/WorldProgresses.h"

#include "app/ApplicationManager.h"
#include "records/state/GameStateFieldPathIds.h"
#include "records/values/TimeUtils.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/progress/WorldProgress.h"
#include "stages/worlds/WorldData.h"
#include "stages/worlds/WorldManager.h"
#include "state/GameStateReplicas.h"
#include "state/PlayedDays.h"
#include "state/StoredTime.h"

#include <algorithm>

WorldProgresses::WorldProgresses(UserClient& user) : _user(user) {}
// Defined here because the header only declares the world and group classes, and unique_ptr needs
// the complete types to delete them.
WorldProgresses::~WorldProgresses() = default;

// ---- worlds

WorldProgress* WorldProgresses::GetWorldProgress(uint32_t worldId) const {
    const auto* world = _idToWorldProgress.Find(worldId);
    return world ? world->get() : nullptr;
}

WorldProgress* WorldProgresses::FindWorldProgress(const std::function<bool(const WorldProgress&)>& match) const {
    for (const auto& [id, world] : _idToWorldProgress) {
        if (match(*world)) return world.get();
    }
    return nullptr;
}

std::vector<WorldProgress*> WorldProgresses::GetWorldProgressesByType(EStageType type) const {
    std::vector<WorldProgress*> worlds;
    for (const auto& [id, world] : _idToWorldProgress) {
        if (world->GetData().GetStageType() == type) worlds.push_back(world.get());
    }
    return worlds;
}

std::vector<WorldProgress*> WorldProgresses::GetWorldProgressesByOrder(EStageType type) const {
    std::vector<WorldProgress*> worlds = GetWorldProgressesByType(type);
    // The sort is stable, so worlds with the same order number keep the sequence they have in the
    // map.
    std::ranges::stable_sort(worlds, {}, [](const WorldProgress* world) { return world->GetData().GetOrderInType(); });
    return worlds;
}

WorldProgress* WorldProgresses::GetFirstOrderWorldProgress(EStageType type) const {
    const std::vector<WorldProgress*> worlds = GetWorldProgressesByOrder(type);
    return worlds.empty() ? nullptr : worlds.front();
}

WorldProgress* WorldProgresses::GetNextOrderWorldProgress(const WorldProgress& world) const {
    const std::vector<WorldProgress*> worlds = GetWorldProgressesByOrder(world.GetData().GetStageType());
    // The order number serves as a position in the sorted list, which holds only while the orders
    // of a type run 0, 1, 2 without gaps or duplicates. With three worlds, order 1 leads to
    // position 2, and order 2 gives 3, which is past the end and yields null. The sum is made in
    // 64 bits so that the largest order can't overflow.
    const int64_t next = int64_t{world.GetData().GetOrderInType()} + 1;
    return next >= 0 && next < std::ssize(worlds) ? worlds[static_cast<size_t>(next)] : nullptr;
}

std::vector<WorldProgress*> WorldProgresses::GetEnterableFirstWorldProgressesByTag(const std::string& tag) const {
    std::vector<WorldProgress*> worlds;
    for (const auto& [id, world] : _idToWorldProgress) {
        const WorldData& data = world->GetData();
        const WorldGroupProgress* group = world->GetEnterGroup();
        // A world without a group is left out here, even if it could be entered today.
        if (data.IsHidden() || data.GetTag() != tag || !group || !world->CanEnter()) continue;
        // Only the first suitable world of a group gets in, in map order. The check runs after the
        // filters, so a hidden or closed world doesn't take the place of a later one in its group.
        if (std::ranges::none_of(worlds, [group](const WorldProgress* other) { return other->GetEnterGroup() == group; })) worlds.push_back(world.get());
    }
    return worlds;
}

void WorldProgresses::AddWorldProgress(std::unique_ptr<WorldProgress> added) {
    // The reference is taken before the pointer is moved into the map; the world itself doesn't
    // move, so it stays valid for the rest of the method.
    WorldProgress& world = *added;
    // A duplicate is destroyed on return, so the caller must not keep a pointer to what it passed
    // in.
    if (_idToWorldProgress.Contains(world.GetId())) return;
    _idToWorldProgress[world.GetId()] = std::move(added);
    const std::string& name = world.GetData().GetWorldEnterGroupName();
    if (name.empty()) return;
    std::unique_ptr<WorldGroupProgress>& group = _groupNameToWorldGroup[name];
    // The first world that names a group creates it, with the id that the settings hold for the
    // name; later worlds find it in the map.
    if (!group) group = std::make_unique<WorldGroupProgress>(WorldManager::GetInstance().GetSettings().GetWorldGroupId(name), world);
    group->AddWorld(world);
}

// ---- groups

WorldGroupProgress* WorldProgresses::GetWorldEnterGroup(uint32_t groupId) const {
    for (const auto& [name, group] : _groupNameToWorldGroup) {
        // The map is keyed by name, so an id takes a walk through all groups.
        if (group->GetId() == groupId) return group.get();
    }
    return nullptr;
}

WorldGroupProgress* WorldProgresses::GetWorldEnterGroup(const std::string& groupName) const {
    const auto* group = _groupNameToWorldGroup.Find(groupName);
    return group ? group->get() : nullptr;
}

WorldGroupProgress* WorldProgresses::GetWorldEnterGroup(const WorldProgress& world) const {
    // A world that names no group gets null, because AddWorldProgress makes no entry for an empty
    // name.
    return GetWorldEnterGroup(world.GetData().GetWorldEnterGroupName());
}

std::vector<WorldGroupProgress*> WorldProgresses::GetWorldEnterGroupAll() const {
    std::vector<WorldGroupProgress*> groups;
    for (const auto& [name, group] : _groupNameToWorldGroup) groups.push_back(group.get());
    return groups;
}

// ---- the state

void WorldProgresses::SetLastSavedWorldId(uint32_t worldId, int32_t difficulty) {
    _lastProgressWorldId = worldId;
    _lastProgressStageDifficulty = difficulty;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Worlds_LastProgressWorldId_Id, UIntFieldValue(worldId));
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Worlds_LastProgressStageDifficulty_Id, IntFieldValue(difficulty));
}

void WorldProgresses::Refresh() {
    if (!PlayedDays::IsNewDaySince(_lastRefreshTime)) return;
    for (const auto& [name, group] : _groupNameToWorldGroup) group->Refresh();
    // Stamped after the groups are refreshed, so that another call on the same day does nothing.
    StampRefreshTime();
}

void WorldProgresses::StampRefreshTime() {
    _lastRefreshTime = TimeUtils::Now();
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Worlds_LastRefreshTime_Id, StringFieldValue(StoredTime::Write(_lastRefreshTime)));
}

void WorldProgresses::LoadPersistentDataNew(const NewModels::WorldProgresses& data) {
    if (WorldManager::HasInstance()) {
        // Worlds and groups have to exist before the loops below, which only fill what they find:
        // a stored id that the settings no longer have is skipped.
        for (const WorldData* world : WorldManager::GetInstance().GetSettings().GetWorlds()) AddWorldProgress(std::make_unique<WorldProgress>(*world, _user));
    }
    _lastProgressWorldId = data.lastProgressWorldId;
    _lastProgressStageDifficulty = data.lastProgressStageDifficulty;
    _lastRefreshTime = StoredTime::Read(data.lastRefreshTime, "WorldProgresses");
    for (const auto& [id, stored] : data.worlds) {
        if (WorldProgress* world = GetWorldProgress(id)) world->LoadPersistentDataNew(stored);
    }
    for (const auto& [id, stored] : data.worldGroups) {
        if (WorldGroupProgress* group = GetWorldEnterGroup(id)) group->LoadPersistentDataNew(stored);
    }
}

void WorldProgresses::Activate() {
    // Today is the first day. Unless that is stored, every day would be the first, and used entries never come back.
    if (_lastRefreshTime == DateTime()) StampRefreshTime();
    // Catches up on a day that began while the game wasn't running; the task registered next
    // covers those that begin from now on.
    Refresh();
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] { Refresh(); });
    for (const auto& [id, world] : _idToWorldProgress) world->Activate();
}

void WorldProgresses::UpdatePersistentDataNew(NewModels::WorldProgresses& data) const {
    data.lastProgressWorldId = _lastProgressWorldId;
    data.lastProgressStageDifficulty = _lastProgressStageDifficulty;
    data.lastRefreshTime = StoredTime::Write(_lastRefreshTime);
    for (const auto& [id, world] : _idToWorldProgress) world->UpdatePersistentDataNew(data.worlds[id]);
    // Groups are stored by id, though the map here goes by name, which matches the lookup in
    // LoadPersistentDataNew.
    for (const auto& [name, group] : _groupNameToWorldGroup) data.worldGroups[group->GetId()] = group->GetPersistentDataNew();
}
