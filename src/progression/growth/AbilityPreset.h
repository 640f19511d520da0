#pragma once

#include "records/state/HeroRecords.h"

#include <memory>

class Promo;
class Promos;
struct PromoAbility;

/// What one preset holds for one promotion.
class AbilityPresetSlot {
public:
    AbilityPresetSlot(int16_t pathId, int32_t index, Promo& promo) : _pathId(pathId), _index(index), _promo(promo) {}

    /// The player protects it from the dice.
    bool IsLocked() const { return _data.isLocked; }
    void SetIsLocked(bool isLocked);

    /// None where nothing was rolled yet.
    const std::shared_ptr<PromoAbility>& GetAbility() const { return _ability; }
    bool IsEmpty() const { return !_ability; }
    void SetAbility(std::shared_ptr<PromoAbility> ability);

    void LoadPersistentDataNew(const NewModels::AbilityPresetSlot& data);
    const NewModels::AbilityPresetSlot& GetPersistentDataNew() const { return _data; }

private:
    void UpdateReplica() const;

    int16_t _pathId;
    int32_t _index;
    Promo& _promo;
    /// Keeps an ability that only a newer program knows.
    NewModels::AbilityPresetSlot _data;
    std::shared_ptr<PromoAbility> _ability;
};

/// One set of rolled abilities, with a slot for each promotion.
class AbilityPreset {
public:
    AbilityPreset(uint32_t id, Promos& promos);

    uint32_t GetId() const { return _id; }
    /// None past the last.
    AbilityPresetSlot* GetSlot(size_t index) { return index < _slots.size() ? &_slots[index] : nullptr; }
    std::vector<AbilityPresetSlot>& GetSlotAll() { return _slots; }

    void LoadPersistentDataNew(const NewModels::AbilityPreset& data);
    void UpdatePersistentDataNew(NewModels::AbilityPreset& data) const;

private:
    uint32_t _id;
    std::vector<AbilityPresetSlot> _slots;
};
