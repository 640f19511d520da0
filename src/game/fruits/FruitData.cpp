/*
 * Describes a kind of fruit as it is read from content, and lists it in the shared FruitCollection
 * from OnLoaded until OnUnloaded. OnFieldsRead checks what the rest of the code relies on.
 */
#include "game/fruits/FruitData.h"

#include "battle/units/IUnitModule.h"
#include "engine/render/Picture.h"
#include "framework/ContentRules.h"
#include "game/VT_ClassNames.h"
#include "game/VT_Collections.h"

void FruitEvolutionPreset::Fields(FieldVisitor& fields) {
    // The strings are the names under which the content holds these values, so changing one means
    // changing the content too.
    fields("localizedName", localizedName)("localizedDes", localizedDes)("icon", icon)("spawn", spawn);
    fields("isDamageStatPercent", isDamageStatPercent)("isFormatNumber", isFormatNumber);
    fields("baseStats", baseStats)("levelStats", levelStats)("awakeningStats", awakeningStats)("moduleGenerators", moduleGenerators);
    fields("isOverrideShadowScale", isOverrideShadowScale)("overrideShadowScale", overrideShadowScale);
}

std::string_view FruitData::GetEntityClassName() const { return VT_ClassNames::Fruit; }

void FruitData::OnLoaded() const {
    ItemData::OnLoaded();
    VT_Collections::GetInstance().FruitCollection.Add(*this);
}

void FruitData::OnUnloaded() const {
    ItemData::OnUnloaded();
    VT_Collections::GetInstance().FruitCollection.Remove(*this);
}

void FruitData::Fields(FieldVisitor& fields) {
    ItemData::Fields(fields);
    fields("fruitType", _fruitType)("evolutionPresets", _evolutionPresets);
}

void FruitData::OnFieldsRead() {
    ItemData::OnFieldsRead();
    RequireHoldingLock();
    // Fruit::GetCurrentEvolutionPreset() takes the front of this list without looking, which is
    // undefined on an empty one.
    ContentRules::Require(*this, !_evolutionPresets.empty(), "evolutionPresets", "a fruit needs at least one");
}
