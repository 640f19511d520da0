#pragma once

#include <cstdint>
#include <string>
#include <vector>

/// The ids of what the old form of the state knows by position or name only. The content fills it in before an old
/// state is taken over.
struct MigrationIds {
    struct WorldGroup {
        std::string name;
        uint32_t id;
    };

    /// In the order of their settings.
    std::vector<uint32_t> passes;
    std::vector<uint32_t> boosters;
    std::vector<WorldGroup> worldGroups;
};
