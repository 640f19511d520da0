#pragma once

#include "progression/growth/StatPoint.h"
#include "progression/items/ItemCostPreset.h"

#include <memory>

class Stat;
class StatSettings;

namespace NewModels {
struct Stats;
}

/// All stats that a unit trains, in the order of the data, and its points.
class StatSystem {
public:
    /// Without settings there is nothing to train.
    StatSystem(const StatSettings* settings, IStatable& statable);
    ~StatSystem();

    StatPoint& GetStatPoint() { return _statPoint; }
    const StatPoint& GetStatPoint() const { return _statPoint; }
    /// None for an id that isn't there.
    Stat* GetStat(uint32_t id) const;
    const std::vector<std::unique_ptr<Stat>>& GetStatAll() const { return _stats; }

    ItemCost GetResetCost() const;
    /// All points are free again, and all levels gone.
    void ResetStats();

    /// After the level.
    void LoadPersistentDataNew(const NewModels::Stats& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::Stats& data) const;

private:
    const StatSettings* _settings;
    StatPoint _statPoint;
    std::vector<std::unique_ptr<Stat>> _stats;
};
