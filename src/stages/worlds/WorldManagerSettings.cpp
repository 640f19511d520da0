/*
 * Reads the list of worlds and their groups, and finds a group's id by its name.
 */
#include "stages/worlds/WorldManagerSettings.h"

#include "engine/core/Fields.h"
#include "stages/worlds/WorldData.h"

void WorldGroupData::Fields(FieldVisitor& fields) { fields("id", id)("groupName", groupName); }
void WorldManagerSettings::Fields(FieldVisitor& fields) { fields("worlds", _worlds)("worldGroups", _worldGroups); }

// The first group of that name counts; a result of 0 means no group.
uint32_t WorldManagerSettings::GetWorldGroupId(const std::string& groupName) const {
    for (const WorldGroupData& group : _worldGroups) {
        if (group.groupName == groupName) return group.GetId();
    }
    return 0;
}
