#pragma once

#include "progression/equipment/PetData.h"
#include "progression/items/Item.h"

/// One of the dead who fight for the hero, as the player owns it.
class Pet : public Item {
public:
    Pet(const PetData& data, int64_t amount) : Item(data, amount), _petData(data) {}

    const PetData& GetPetData() const { return _petData; }
    const PetEvolutionPreset& GetCurrentEvolutionPreset() const { return _petData.GetEvolutionPresets().front(); }

    /// A new block for its present level and awakening, ready to be used. Its unit on the field has one of its own.
    virtual std::unique_ptr<PetStats> GeneratePetStats() const;

private:
    const PetData& _petData;
};
