/*
 * Maps stat names to their display data for all callers.
 */
#include "progression/stats/UnitStatManager.h"

#include "progression/stats/UnitStatData.h"

SharedState<std::unordered_map<std::string, const UnitStatData*>> UnitStatManager::_nameToStatData;

void UnitStatManager::Setup(std::span<const UnitStatData* const> dataList) {
    // Adds to what earlier calls left. Only pointers are kept, so the data has to outlive the
    // lookups.
    for (const UnitStatData* data : dataList) (*_nameToStatData)[data->GetName()] = data;
}

const UnitStatData* UnitStatManager::GetUnitStatData(const std::string& name) {
    const auto found = _nameToStatData->find(name);
    return found == _nameToStatData->end() ? nullptr : found->second;
}
