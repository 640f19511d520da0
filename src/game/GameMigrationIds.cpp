/*
 * Pairs the name of each world group with its id, or gives empty ids while no WorldManager exists.
 */
#include "game/GameMigrationIds.h"

#include "stages/worlds/WorldManager.h"

MigrationIds GetGameMigrationIds() {
    MigrationIds ids;
    if (!WorldManager::HasInstance()) return ids;
    for (const WorldGroupData& group : WorldManager::GetInstance().GetSettings().GetWorldGroups()) ids.worldGroups.push_back({group.groupName, group.GetId()});
    return ids;
}
