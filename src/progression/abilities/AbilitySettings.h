#pragma once

#include "progression/abilities/AbilityData.h"

class Asset;

/// All abilities of one source.
class AbilitySettings {
public:
    const std::vector<AbilityData>& GetAbilities() const { return _abilities; }
    bool IsValid() const { return !_abilities.empty(); }
    /// For the OnFieldsRead of the asset that they stand in: reports abilities for stats that a hero doesn't have.
    void CheckStats(const Asset& asset, std::string_view place) const;

    void Fields(FieldVisitor& fields) { fields("abilities", _abilities); }

private:
    std::vector<AbilityData> _abilities;
};
