/*
 * Keeps one player's chests and passes loading, activation and saving on to each. Chests must be
 * added before the stored state is loaded, because records only go to chests that exist;
 * activation comes last.
 */
#include "progression/rewards/ChestProgresses.h"

#include <algorithm>

// Each chest has its own allocation, so the returned reference stays valid as the vector grows.
Chest& ChestProgresses::AddChest(const ChestData& data) { return *_chests.emplace_back(std::make_unique<Chest>(data, _user)); }

Chest* ChestProgresses::GetChestByChestId(uint32_t chestId) const {
    return FindChest([=](const Chest& chest) { return chest.GetId() == chestId; });
}

Chest* ChestProgresses::FindChest(const std::function<bool(const Chest&)>& match) const {
    const auto found = std::ranges::find_if(_chests, [&](const auto& chest) { return match(*chest); });
    return found == _chests.end() ? nullptr : found->get();
}

void ChestProgresses::LoadPersistentDataNew(const OrderedMap<uint32_t, NewModels::Chest>& data) {
    for (const auto& [id, record] : data) {
        // A record whose chest is no longer there is skipped.
        if (Chest* chest = GetChestByChestId(id)) chest->LoadPersistentDataNew(record);
    }
}

void ChestProgresses::Activate() {
    for (const auto& chest : _chests) chest->Activate();
}

void ChestProgresses::UpdatePersistentDataNew(OrderedMap<uint32_t, NewModels::Chest>& data) const {
    for (const auto& chest : _chests) data[chest->GetId()] = chest->GetPersistentDataNew();
}
