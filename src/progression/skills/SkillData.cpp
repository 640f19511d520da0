/*
 * Extends what ItemData does at loading, unloading and reading with the skill's own part: its
 * fields and its place in the SkillCollection.
 */
#include "progression/skills/SkillData.h"

#include "framework/ClassNames.h"
#include "progression/items/Collections.h"
#include "progression/skills/SkillActionGenerator.h"

std::string_view SkillData::GetEntityClassName() const { return ClassNames::Skill; }

void SkillData::OnLoaded() const {
    ItemData::OnLoaded();
    Collections::GetInstance().SkillCollection.Add(*this);
}

void SkillData::OnUnloaded() const {
    ItemData::OnUnloaded();
    // Otherwise the collection would go on listing a skill that is unloaded.
    Collections::GetInstance().SkillCollection.Remove(*this);
}

void SkillData::Fields(FieldVisitor& fields) {
    ItemData::Fields(fields);
    fields("skillType", _skillType)("equipmentSlotType", _equipmentSlotType)("baseStats", _baseStats)("levelStats", _levelStats);
    // ItemSkill makes and invokes its actions in the order of these generators.
    fields("castDelay", _castDelay)("skillActionGenerators", _skillActionGenerators);
}

void SkillData::OnFieldsRead() {
    ItemData::OnFieldsRead();
    RequireHoldingLock();
}
