#pragma once

#include "engine/assets/Assets.h"
#include "engine/assets/Levels.h"

#include <string>
#include <vector>

/// The level itself: a label that names its file, and how it takes its place.
class LoadLevelArgs {
public:
    /// The label is the level's name, too.
    const std::string& GetLevelName() const { return _key; }
    ELevelMode GetMode() const { return _mode; }
    /// Otherwise it waits for ActivateLevelAll.
    bool ActivatesOnLoad() const { return _activateOnLoad; }
    int32_t GetPriority() const { return _priority; }
    /// Single assets are loaded through the active level and leave with it.
    bool IsActiveLevel() const { return _isActiveLevel; }

    void Fields(FieldVisitor& fields);

private:
    std::string _key;
    ELevelMode _mode = ELevelMode::Single;
    bool _activateOnLoad = false;
    int32_t _priority = 100;
    bool _isActiveLevel = false;
};

/// One group of assets that come with a level.
struct LoadAssetsArgs {
    std::vector<std::string> assetLabelReferences;
    EMergeMode mode = EMergeMode::First;

    void Fields(FieldVisitor& fields);
};

/// A level with all that belongs to it, as data names it.
struct AddressablesLoadArgs {
    LoadLevelArgs loadLevelArgs;
    std::vector<LoadAssetsArgs> loadAssetsArgsList;

    void Fields(FieldVisitor& fields);
};
