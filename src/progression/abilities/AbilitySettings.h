/*
 * Holds the abilities of one source in the order of the data; being valid means only that there is
 * at least one.
 */
#pragma once

#include "progression/abilities/AbilityData.h"

/// All abilities of one source.
class AbilitySettings {
public:
    const std::vector<AbilityData>& GetAbilities() const { return _abilities; }
    bool IsValid() const { return !_abilities.empty(); }

    void Fields(FieldVisitor& fields) { fields("abilities", _abilities); }

private:
    std::vector<AbilityData> _abilities;
};
