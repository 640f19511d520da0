/*
 * Reads the tree's content, checks it, and finds the shape that belongs to an evolution step.
 */
#include "game/tree/DeathTreeData.h"

#include "engine/assets/Prefab.h"
#include "engine/render/Picture.h"
#include "framework/ContentRules.h"
#include "game/VT_ClassNames.h"
#include "progression/growth/EnhancementSettings.h"
#include "progression/growth/PromoSettings.h"
#include "progression/growth/StatSettings.h"
#include "progression/skills/SkillData.h"

#include <algorithm>

void DeathTreeEvolutionPreset::Fields(FieldVisitor& fields) { fields("localizedName", localizedName)("icon", icon)("graphic", graphic); }

// With four presets, step 5 gives the one at index 3 and step -1 the one at index 0. The check for
// an empty list has to come first, as std::clamp needs a lower bound that isn't above the upper
// one, and here they would be 0 and -1.
const DeathTreeEvolutionPreset* DeathTreeData::GetEvolutionPreset(int32_t step) const {
    if (_evolutionPresets.empty()) return nullptr;
    return &_evolutionPresets[static_cast<size_t>(std::clamp<int64_t>(step, 0, std::ssize(_evolutionPresets) - 1))];
}

std::string_view DeathTreeData::GetEntityClassName() const { return VT_ClassNames::DeathTree; }

void DeathTreeData::Fields(FieldVisitor& fields) {
    GameEntityData::Fields(fields);
    fields("levelSettings", _levelSettings)("enhancements", _enhancements)("stats", _stats)("promos", _promos);
    fields("evolutionSettings", _evolutionSettings)("evolutionPresets", _evolutionPresets)("skills", _skills)("baseStats", _baseStats);
    fields("equippedFruitsSettings", _equippedFruitsSettings);
}

void DeathTreeData::OnFieldsRead() {
    ContentRules::Require(*this, _equippedFruitsSettings.GetSize() <= 8, "equippedFruitsSettings", "there are only 8 such slots");
    // Steps count from 0, so a maxStep of 3 needs at least four presets; three would fail.
    ContentRules::Require(*this, std::ssize(_evolutionPresets) > _evolutionSettings.maxStep, "evolutionPresets", "each step needs one, from 0 to maxStep");
}
