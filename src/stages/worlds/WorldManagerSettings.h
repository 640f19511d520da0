#pragma once

#include "engine/assets/Asset.h"
#include "records/values/SerializableGuid.h"

#include <string>
#include <vector>

class WorldData;

/// Worlds that share their entries, by the name that they give.
struct WorldGroupData {
    SerializableGuid id;
    std::string groupName;

    uint32_t GetId() const { return id.GetShortId(); }

    void Fields(FieldVisitor& fields);
};

/// All worlds of the game, and their groups.
class WorldManagerSettings final : public Asset {
public:
    const std::vector<const WorldData*>& GetWorlds() const { return _worlds; }
    const std::vector<WorldGroupData>& GetWorldGroups() const { return _worldGroups; }
    /// 0 without one of this name.
    uint32_t GetWorldGroupId(const std::string& groupName) const;

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<const WorldData*> _worlds;
    std::vector<WorldGroupData> _worldGroups;
};
