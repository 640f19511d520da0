#pragma once

#include "engine/core/SharedState.h"
#include "progression/stats/UnitStat.h"

#include <span>
#include <unordered_map>

class UnitStatData;

/// How each stat looks to players, by its name.
class UnitStatManager {
public:
    /// Of two with one name the last stays.
    static void Setup(std::span<const UnitStatData* const> dataList);
    /// None for a name without data.
    static const UnitStatData* GetUnitStatData(const std::string& name);

    static std::unique_ptr<UnitStat> NewUnitStat(std::string_view statName, double value) {
        return std::make_unique<UnitStat>(std::string(statName), value);
    }

private:
    static SharedState<std::unordered_map<std::string, const UnitStatData*>> _nameToStatData;
};
