/*
 * Reads a hero's starting data and checks that it asks for no more slots than the hero has. The
 * fields of the general entity are read first, then his own; the check runs on the values once
 * they are read.
 */
#include "progression/hero/BaseHeroData.h"

#include "framework/ClassNames.h"
#include "framework/ContentRules.h"
#include "progression/growth/EnhancementSettings.h"
#include "progression/growth/PromoSettings.h"
#include "progression/growth/StatSettings.h"
#include "progression/rewards/RewardStatsGenerator.h"
#include "progression/skills/SkillData.h"

std::string_view BaseHeroData::GetEntityClassName() const { return ClassNames::Hero; }

void BaseHeroData::Fields(FieldVisitor& fields) {
    GameEntityData::Fields(fields);
    fields("levelSettings", _levelSettings)("enhancements", _enhancements)("stats", _stats)("promos", _promos);
    fields("equippedEquipmentsSettings", _equippedEquipmentsSettings)("equippedCostumesSettings", _equippedCostumesSettings);
    fields("equippedSkillsSettings", _equippedSkillsSettings)("petStatusSettings", _petStatusSettings);
    // This key begins with a capital letter, unlike the others, and has to be spelled like that in
    // the data.
    fields("skills", _skills)("RewardStatsGenerator", _rewardStatsGenerator);
}

void BaseHeroData::OnFieldsRead() {
    const auto require = [this](std::string_view place, const EquipmentsSettings& settings, int32_t size) {
        // The limit itself is allowed, and so is less: for equipment, 3 slots pass and 4 don't.
        ContentRules::Require(*this, settings.GetSize() <= size, place, "there are only " + std::to_string(size) + " such slots");
    };
    require("equippedEquipmentsSettings", _equippedEquipmentsSettings, 3);
    require("equippedCostumesSettings", _equippedCostumesSettings, 2);
    require("equippedSkillsSettings", _equippedSkillsSettings, 5);
    // The pets' slots lie one level deeper, inside the pet settings, but are reported under the
    // outer field's name.
    require("petStatusSettings", _petStatusSettings.equipmentsSettings, 4);
}
