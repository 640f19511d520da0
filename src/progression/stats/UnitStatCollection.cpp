/*
 * Owns the stats of a unit in the order in which they were added and finds them by a linear search
 * for the exact name.
 */
#include "progression/stats/UnitStatCollection.h"

#include <algorithm>

bool UnitStatCollection::AddStat(std::unique_ptr<UnitStat> stat) {
    // The rejected stat is destroyed with the parameter, so a caller must not keep a pointer to
    // it.
    if (GetStatByName(stat->GetName())) return false;
    _stats.push_back(std::move(stat));
    return true;
}

UnitStat* UnitStatCollection::GetStatByName(std::string_view name) const {
    const auto found = std::ranges::find_if(_stats, [&](const auto& stat) { return stat->GetName() == name; });
    return found == _stats.end() ? nullptr : found->get();
}

Subscription UnitStatCollection::AddListener(std::string_view statName, std::function<void(UnitStat&)> handler) const {
    UnitStat* stat = GetStatByName(statName);
    return stat ? stat->OnValueChangedEvent.Add(std::move(handler)) : Subscription();
}
