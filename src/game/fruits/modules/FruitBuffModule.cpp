/*
 * Finds the units that a fruit buffs, which are the hero's summoned pets or the fruits in listed
 * slots of its own tree, and makes the module that the data asks for. Without a hero or a tree the
 * list is empty.
 */
#include "game/fruits/modules/FruitBuffModule.h"

#include "battle/equipments/WorldEquipmentSlot.h"
#include "battle/units/IWorldEquipments.h"
#include "battle/units/WorldPet.h"
#include "framework/ContentRules.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/summoner/PetSummoner.h"

std::vector<WorldUnit*> FruitPetBuffModule::ScanTargets() {
    std::vector<WorldUnit*> targets;
    const VT_WorldPlayer* hero = GetFruit().GetHero();
    if (!hero) return targets;
    for (const auto& summoned : hero->GetPetSummoner().GetSummonedPetAll()) {
        for (const EntityRef<WorldPet>& pet : summoned->worldPets) {
            // An empty reference is passed over, so the list holds no null.
            if (pet) targets.push_back(pet.Get());
        }
    }
    return targets;
}

void FruitFruitBuffModule::Settings::Fields(FieldVisitor& fields) {
    BuffModule::Settings::Fields(fields);
    fields("targetFruitSlots", targetFruitSlots);
}

std::vector<WorldUnit*> FruitFruitBuffModule::ScanTargets() {
    std::vector<WorldUnit*> targets;
    const WorldDeathTree* tree = GetFruit().GetDeathTree();
    IWorldEquipments* places = tree ? tree->GetEquipments() : nullptr;
    if (!places) return targets;
    for (const int32_t slot : _settings.targetFruitSlots) {
        if (!places->IsValidSlot(slot)) continue;
        // An empty slot, or one that holds no WorldFruit, gives null and is left out. A slot
        // listed twice puts its fruit in twice.
        if (auto* fruit = dynamic_cast<WorldFruit*>(places->GetEquipmentSlot(slot).Equipment.Get())) targets.push_back(fruit);
    }
    return targets;
}

std::shared_ptr<IModule> FruitBuffModuleGenerator::GenerateModule() const {
    switch (_buffType) {
    case EBuffType::None: break;
    case EBuffType::Pet: return std::make_shared<FruitPetBuffModule>(_settings);
    // This module keeps a reference to _settings, so the generator has to outlive it.
    case EBuffType::Fruit: return std::make_shared<FruitFruitBuffModule>(_settings);
    }
    return nullptr;
}

void FruitBuffModuleGenerator::Fields(FieldVisitor& fields) {
    fields("buffType", _buffType);
    _settings.Fields(fields);
}

void FruitBuffModuleGenerator::OnFieldsRead() { ContentRules::Require(*this, _buffType != EBuffType::None, "buffType", "it has to say whom it helps"); }
