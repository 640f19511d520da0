/*
 * Condenses a full game state into the short view of a player and passes it through a
 * FieldVisitor, with the same Fields functions for reading and writing. The constructors copy
 * steps and powers, then FillSlots matches the active presets with the inventory.
 * VT_ShortGameState builds the hero part first and adds the death tree. A missing hero preset ends
 * the construction with an exception, while a missing fruit preset only leaves the fruits empty.
 */
#include "records/state/ShortGameState.h"

#include "engine/core/Math.h"
#include "records/state/GameState.h"

#include <algorithm>
#include <span>

// Promotions are won one after the other: as many as are cleared, so high is the hero.
static int32_t GetPromoStep(const NewModels::Promos& promos) {
    // Counts the cleared entries whatever their ids: with three promotions, two of them cleared,
    // the step is 2.
    int32_t step = 0;
    for (const auto& [id, promo] : promos.promos) step += promo.isClear;
    return step;
}

// The reference points into `equipments`, which must outlive it.
static const NewModels::EquipmentPreset& GetActivePreset(const NewModels::Equipments& equipments) {
    return equipments.presets.presets.At(equipments.presets.activatedPresetId);
}

// Things that the player no longer owns aren't shown.
static void FillSlots(std::span<ShortGameState::Slot> slots, const NewModels::EquipmentPreset& preset, const NewModels::Inventory& inventory) {
    // The slot's index is its key in the preset, and the span sets how many are looked up. A slot
    // that is passed over keeps its default, which is empty.
    for (uint32_t i = 0; i < slots.size(); ++i) {
        const NewModels::EquipmentPresetSlot* slot = preset.slots.Find(i);
        if (!slot || slot->isEmpty) continue;
        const NewModels::InventoryItem* item = inventory.items.Find(slot->equipmentId);
        // Level and potential come from the inventory; the preset knows only the id.
        if (item) slots[i] = {false, slot->equipmentId, item->level, item->potential};
    }
}

void ShortGameState::Slot::Fields(FieldVisitor& fields) {
    // The flag must go first: a reader decides by it whether the other fields follow.
    fields("IsEmpty", IsEmpty);
    if (IsEmpty) return;
    // Potential travels as one byte, so 300 is written as 255 and -5 as 0. A reader overwrites
    // this local, hence the copy back below.
    uint8_t potential = static_cast<uint8_t>(std::clamp(Potential, 0, 255));
    fields("Id", Id)("Level", Level)("Potential", potential);
    if (fields.IsReading()) Potential = potential;
}

ShortGameState::ShortGameState(std::string nickname, const NewModels::GameState& gameState) : Nickname(std::move(nickname)) {
    const NewModels::Hero& hero = gameState.hero;
    HighestStageStep = gameState.userStats.highestStageStep;
    HeroSts.LevelStep = hero.level.step;
    HeroSts.Power = gameState.userStats.heroPower;
    HeroSts.PromoStep = GetPromoStep(hero.promos);
    // The costume is slot 0 of its preset, taken without a look at the inventory.
    HeroSts.CostumeId = GetActivePreset(hero.costumeEquipments).slots.At(0).equipmentId;
    FillSlots(HeroSts.Equipments, GetActivePreset(hero.equipmentEquipments), gameState.inventory);
    FillSlots(HeroSts.Skills, GetActivePreset(hero.skills.equipments), gameState.inventory);
    FillSlots(PetSts.Pets, GetActivePreset(hero.pets.equipments), gameState.inventory);
}

ShortGameState ShortGameState::NewInstance(std::string nickname, const NewModels::GameState& gameState) {
    return ShortGameState(std::move(nickname), gameState);
}

void ShortGameState::Fields(FieldVisitor& fields) {
    fields("HighestStageStep", HighestStageStep);
    fields("LevelStep", HeroSts.LevelStep)("Power", HeroSts.Power)("PromoStep", HeroSts.PromoStep)("CostumeId", HeroSts.CostumeId);
    // The number of slots is fixed and doesn't travel.
    for (Equipment& equipment : HeroSts.Equipments) fields("Equipment", equipment);
    for (Skill& skill : HeroSts.Skills) fields("Skill", skill);
    for (Pet& pet : PetSts.Pets) fields("Pet", pet);
}

VT_ShortGameState::VT_ShortGameState(std::string nickname, const NewModels::VT_GameState& gameState) : ShortGameState(std::move(nickname), gameState) {
    const NewModels::DeathTree& tree = gameState.deathTree;
    DeathTreeSts.LevelStep = tree.level.step;
    DeathTreeSts.Power = gameState.userStats.deathTreePower;
    DeathTreeSts.EvolutionStep = tree.evolution.step;
    const NewModels::EquipmentPresets& presets = tree.fruitEquipments.presets;
    // Find instead of At: without an active preset the fruits stay empty and nothing is thrown.
    if (const NewModels::EquipmentPreset* active = presets.presets.Find(presets.activatedPresetId)) {
        FillSlots(DeathTreeSts.Fruits, *active, gameState.inventory);
    }
}

VT_ShortGameState VT_ShortGameState::NewInstance(std::string nickname, const NewModels::VT_GameState& gameState) {
    return VT_ShortGameState(std::move(nickname), gameState);
}

// A plain sum of two large powers could overflow int64_t, which is undefined for signed numbers.
int64_t VT_ShortGameState::GetTotalPower() const { return SaturatingAdd(HeroSts.Power, DeathTreeSts.Power); }

void VT_ShortGameState::Fields(FieldVisitor& fields) {
    // The hero's fields go before the tree's, for reader and writer alike.
    ShortGameState::Fields(fields);
    fields("TreeLevelStep", DeathTreeSts.LevelStep)("TreePower", DeathTreeSts.Power)("EvolutionStep", DeathTreeSts.EvolutionStep);
    for (Fruit& fruit : DeathTreeSts.Fruits) fields("Fruit", fruit);
}
