/*
 * Ties one stat's data to the level that its base class keeps: it gives the limit and the price,
 * and moves level and unlock state to and from the stored record. The replica is built from that
 * same record, so what is stored and what is replicated can't drift apart.
 */
#include "progression/growth/Stat.h"

#include "engine/core/Math.h"
#include "progression/growth/IStatable.h"
#include "progression/growth/StatSettings.h"
#include "records/state/HeroRecords.h"
#include "state/GameStateReplicas.h"

#include <algorithm>

Stat::Stat(const StatData& data, IStatable& statable) : GrowthLine(data.abilitySettings, data.lockSettings), _data(data), _statable(statable) {}

UserClient& Stat::GetUser() const { return _statable.GetUser(); }
uint32_t Stat::GetId() const { return _data.GetId(); }
int32_t Stat::GetMaxLevel() const { return _data.maxLevel; }

int64_t Stat::GetLevelUpCost(int32_t count) const {
    if (count <= 0 || IsMaxLevel()) return 0;
    // Charges only for levels that are left: at level 8 of 10, with 2 points per level, a count of
    // 5 costs 4 and not 10.
    return SaturatingMultiply(_data.levelUpPrice.amountPerLevel, std::min(count, GetMaxLevel() - GetLevel()));
}

void Stat::LoadPersistentDataNew(const NewModels::Stat& data) { Load(data.isUnlocked, data.level); }

void Stat::UpdatePersistentDataNew(NewModels::Stat& data) const {
    data.isUnlocked = IsUnlocked();
    data.level = GetLevel();
}

void Stat::UpdateReplica() const {
    NewModels::Stat data;
    UpdatePersistentDataNew(data);
    GameStateReplicas::AddReplica(ReplicaFieldPath::Element(_statable.GetStatsPathId(), GetId()), data);
}
