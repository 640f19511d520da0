/*
 * Reads a pet's content, checks it, and keeps the pet listed in the pet collection while it is
 * loaded. The checks let the code that uses a pet take its first evolution preset without asking
 * whether there is one.
 */
#include "progression/equipment/PetData.h"

#include "engine/render/Picture.h"
#include "framework/ClassNames.h"
#include "framework/ContentRules.h"
#include "progression/items/Collections.h"

void PetEvolutionPreset::Fields(FieldVisitor& fields) {
    fields("localizedName", localizedName)("localizedDes", localizedDes)("icon", icon)("spawn", spawn);
    fields("baseStats", baseStats)("levelStats", levelStats)("awakeningStats", awakeningStats);
    fields("soulConsume", soulConsume)("summonCount", summonCount)("evolutionCosts", evolutionCosts)("awakeningAbilities", awakeningAbilities);
}

std::string_view PetData::GetEntityClassName() const { return ClassNames::Pet; }

void PetData::OnLoaded() const {
    ItemData::OnLoaded();
    // Paired with the Remove in OnUnloaded; a change to one needs the same in the other.
    Collections::GetInstance().PetCollection.Add(*this);
}

void PetData::OnUnloaded() const {
    ItemData::OnUnloaded();
    Collections::GetInstance().PetCollection.Remove(*this);
}

void PetData::Fields(FieldVisitor& fields) {
    ItemData::Fields(fields);
    fields("petType", _petType)("summonCost", _summonCost)("evolutionPresets", _evolutionPresets);
}

void PetData::OnFieldsRead() {
    ItemData::OnFieldsRead();
    RequireHoldingLock();
    // Pet::GetCurrentEvolutionPreset calls front() on this list, which is undefined for an empty
    // vector.
    ContentRules::Require(*this, !_evolutionPresets.empty(), "evolutionPresets", "a pet needs at least one");
    for (const PetEvolutionPreset& preset : _evolutionPresets) {
        // A list that ends too early would raise no error later: the pet would just lose that
        // bonus at the awakenings past its end.
        ContentRules::Require(*this, preset.awakeningStats.Reaches(GetMaxAwakening()), "evolutionPresets", "a list of awakeningStats ends before the highest awakening");
    }
}
