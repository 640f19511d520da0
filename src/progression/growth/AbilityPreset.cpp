/*
 * Keeps the rolled abilities and lock marks of a preset, with one slot per promotion. A slot holds
 * its stored record beside the ability made from it. Its setters update the record and report it
 * as a replica, while loading reports nothing.
 */
#include "progression/growth/AbilityPreset.h"

#include "progression/growth/IPromoable.h"
#include "progression/growth/PromoAbility.h"
#include "progression/growth/Promos.h"
#include "state/GameStateReplicas.h"

void AbilityPresetSlot::SetIsLocked(bool isLocked) {
    if (_data.isLocked == isLocked) return;
    _data.isLocked = isLocked;
    UpdateReplica();
}

void AbilityPresetSlot::SetAbility(std::shared_ptr<PromoAbility> ability) {
    _ability = std::move(ability);
    _data.isEmpty = !_ability;
    // An empty slot gets id 0, but it is isEmpty that decides on loading whether an ability is
    // made.
    _data.abilityId = _ability ? _ability->AbilityId : 0;
    UpdateReplica();
}

void AbilityPresetSlot::LoadPersistentDataNew(const NewModels::AbilityPresetSlot& data) {
    _data = data;
    if (!data.isEmpty) _ability = PromoAbility::NewInstance(*_promo.GetPromos().GetSettings(), data.abilityId, _promo);
}

void AbilityPresetSlot::UpdateReplica() const { GameStateReplicas::AddReplica(ReplicaFieldPath::Element(_pathId, _index), _data); }

AbilityPreset::AbilityPreset(uint32_t id, Promos& promos) : _id(id) {
    // The path ids of the presets follow one another: preset 2 has the base id plus 2.
    const int16_t pathId = promos.GetPromoable().GetPromoPresetSlotsPathId() + id;
    // The size before the insertion is the new slot's index, so slot n belongs to promotion n.
    for (const auto& promo : promos.GetPromoAll()) _slots.emplace_back(pathId, static_cast<int32_t>(_slots.size()), *promo);
}

void AbilityPreset::LoadPersistentDataNew(const NewModels::AbilityPreset& data) {
    for (const auto& [index, record] : data.slots) {
        // Records for slots past the last promotion are skipped.
        if (AbilityPresetSlot* slot = GetSlot(index)) slot->LoadPersistentDataNew(record);
    }
}

void AbilityPreset::UpdatePersistentDataNew(NewModels::AbilityPreset& data) const {
    for (size_t i = 0; i < _slots.size(); ++i) data.slots[i] = _slots[i].GetPersistentDataNew();
}
