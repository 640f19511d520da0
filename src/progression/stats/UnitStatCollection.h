#pragma once

#include "progression/stats/UnitStat.h"

#include <string_view>

/// The stats of one unit, by name and in their order.
class UnitStatCollection {
public:
    /// False when there is one of this name; that one stays.
    bool AddStat(std::unique_ptr<UnitStat> stat);

    /// None where the unit has no such stat.
    UnitStat* GetStatByName(std::string_view name) const;
    UnitStat& GetStatByIndex(size_t index) const { return *_stats.at(index); }
    const std::vector<std::unique_ptr<UnitStat>>& GetStatAll() const { return _stats; }

    /// An empty subscription where there is no such stat.
    [[nodiscard]] Subscription AddListener(std::string_view statName, std::function<void(UnitStat&)> handler) const;

private:
    std::vector<std::unique_ptr<UnitStat>> _stats;
};
