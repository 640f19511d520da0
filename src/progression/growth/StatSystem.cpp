/*
 * Holds a unit's stats together with the points that pay for them, so that both are loaded, stored
 * and reset as one. It takes no payment itself: the caller spends points or pays for a reset
 * before levels change.
 */
#include "progression/growth/StatSystem.h"

#include "progression/growth/Stat.h"
#include "progression/growth/StatSettings.h"
#include "records/state/HeroRecords.h"

StatSystem::StatSystem(const StatSettings* settings, IStatable& statable) : _settings(settings), _statPoint(settings ? settings->GetStatPointIcon() : nullptr, statable) {
    if (!settings) return;
    for (const StatData& data : settings->GetStats()) _stats.push_back(std::make_unique<Stat>(data, statable));
}

// Defined here, where Stat is a complete type; the header only declares it, and the list has to
// delete its stats.
StatSystem::~StatSystem() = default;

Stat* StatSystem::GetStat(uint32_t id) const {
    for (const auto& stat : _stats) {
        if (stat->GetId() == id) return stat.get();
    }
    return nullptr;
}

ItemCost StatSystem::GetResetCost() const { return _settings ? _settings->GetStatPointResetCost().GetItemCost(0) : ItemCost(); }

void StatSystem::ResetStats() {
    // Listeners to the points are told at once, while the stats still have their old levels.
    _statPoint.ResetStatPoints();
    for (const auto& stat : _stats) stat->ResetStat();
}

void StatSystem::LoadPersistentDataNew(const NewModels::Stats& data) {
    // The spent points are worked out from the level: at step 10, a stored 3 means 7 spent. Were
    // the step still 0, the same 3 would give -3.
    _statPoint.SetAmount(data.statPoint);
    for (const auto& [id, record] : data.stats) {
        // A stored record whose id the settings don't have is passed over.
        if (Stat* stat = GetStat(id)) stat->LoadPersistentDataNew(record);
    }
}

void StatSystem::Activate() {
    _statPoint.Activate();
    for (const auto& stat : _stats) stat->Activate();
}

void StatSystem::UpdatePersistentDataNew(NewModels::Stats& data) const {
    data.statPoint = _statPoint.GetAmount();
    for (const auto& stat : _stats) stat->UpdatePersistentDataNew(data.stats[stat->GetId()]);
}
