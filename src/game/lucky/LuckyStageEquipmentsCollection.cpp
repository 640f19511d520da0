/*
 * Puts drawn items on the hero and the tree in place of the player's own, and later brings his own
 * back. Setup makes an entry for each tag, with a pool of unlocked items and a range of slots.
 * EquipLuckyAll notes the worn ids and fills the slots, and EquipRevertAll goes by those ids.
 * Setup has to come first, since the other steps walk the map that it fills.
 */
#include "game/lucky/LuckyStageEquipmentsCollection.h"

#include "engine/core/Log.h"
#include "framework/GameTags.h"
#include "game/tree/DeathTree.h"
#include "game/VT_Collections.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/IEquipment.h"
#include "progression/equipment/PetStatus.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/skills/SkillEquipments.h"
#include "state/UserClient.h"

template <class Data>
LuckyStageEquipmentPool LuckyStageEquipmentsCollection::CreateNewPool(const std::vector<const Data*>& items) const {
    LuckyStageEquipmentPool pool;
    // Locked items stay out of the draw, and so does anything that is no IEquipment.
    for (IInventoryItem* item : _user.GetInventory().GetItemAllFrom(items, [](const IInventoryItem& owned) { return owned.IsUnlocked(); })) {
        if (auto* equipment = dynamic_cast<IEquipment*>(item)) pool.AddItemToPool(equipment);
    }
    return pool;
}

void LuckyStageEquipmentsCollection::Add(std::string_view tag, Equipments& equipments, LuckyStageEquipmentPool pool, int32_t startSlot, int32_t endSlot) {
    _tagToLuckyEquipments[std::string(tag)] = {&equipments, std::move(pool), startSlot, endSlot, {}};
}

void LuckyStageEquipmentsCollection::Setup() {
    using namespace GameUtils::Tags;
    const VT_Collections& data = VT_Collections::GetInstance();
    const auto equipment = [&](EEquipmentType type) { return CreateNewPool(Collections::GetAllOfKind(data.EquipmentCollection, &EquipmentData::GetEquipmentType, type)); };
    const auto fruit = [&](EFruitType type) { return CreateNewPool(Collections::GetAllOfKind(data.FruitCollection, &FruitData::GetFruitType, type)); };
    ::Hero& hero = _user.GetHero();
    Equipments& fruits = _user.Get<::DeathTree>().GetFruitEquipments();

    // Both ends of a range count, so Root has slots 6 and 7. Ranges on the same Equipments must
    // not overlap, or one kind would take off what another has just put on.
    Add(Weapon, hero.GetEquipmentEquipments(), equipment(EEquipmentType::Weapon), 0, 0);
    Add(Necklace, hero.GetEquipmentEquipments(), equipment(EEquipmentType::Necklace), 1, 1);
    Add(Ring, hero.GetEquipmentEquipments(), equipment(EEquipmentType::Ring), 2, 2);
    Add(Skill, hero.GetSkillEquipments(), CreateNewPool(data.SkillCollection.GetAll()), 0, 4);
    Add(GameUtils::Tags::Pet, hero.GetPetStatus().GetEquipments(), CreateNewPool(data.PetCollection.GetAll()), 0, 3);
    Add(GameUtils::Tags::Branch, fruits, fruit(EFruitType::Branch), 0, 4);
    Add(GameUtils::Tags::Body, fruits, fruit(EFruitType::Body), 5, 5);
    Add(GameUtils::Tags::Root, fruits, fruit(EFruitType::Root), 6, 7);
}

// ---- on and off

/// A slot that isn't there, or is still locked, is left alone.
static std::vector<int32_t> GetOpenSlots(const LuckyStageEquipmentsCollection::LuckyEquipments& lucky) {
    std::vector<int32_t> slots;
    for (int32_t i = lucky.StartSlotIndex; i <= lucky.EndSlotIndex; ++i) {
        const EquipmentSlot* slot = lucky.TargetEquipments->GetSlot(i);
        if (slot && slot->IsUnlocked()) slots.push_back(i);
    }
    return slots;
}

/// Nobody can help the player here: the log has to say what stays on or off.
static void Check(const TryResult& result) {
    // Logs and goes on, so one refusal doesn't keep the remaining slots from their change.
    if (!result) Log::Error("LuckyStageEquipmentsCollection :: a slot refuses: " + result.Text.Text);
}

static void Undress(const LuckyStageEquipmentsCollection::LuckyEquipments& lucky) {
    for (const int32_t slot : GetOpenSlots(lucky)) {
        if (lucky.TargetEquipments->GetEquipment(slot)) Check(lucky.TargetEquipments->Unequip(slot));
    }
}

void LuckyStageEquipmentsCollection::EquipLuckyAll() {
    for (auto& [tag, lucky] : _tagToLuckyEquipments) EquipLucky(lucky);
}

void LuckyStageEquipmentsCollection::EquipRevertAll() {
    for (const auto& [tag, lucky] : _tagToLuckyEquipments) EquipRevert(lucky);
}

void LuckyStageEquipmentsCollection::EquipLucky(LuckyEquipments& lucky) {
    // One place for each slot of the range: for Root, 6 to 7 gives two, and slot 7 is at index 1.
    // Empty and locked slots keep the 0.
    lucky.OldEquipmentIds.assign(static_cast<size_t>(lucky.EndSlotIndex - lucky.StartSlotIndex + 1), 0);
    for (const int32_t slot : GetOpenSlots(lucky)) {
        if (const IEquipment* worn = lucky.TargetEquipments->GetEquipment(slot)) lucky.OldEquipmentIds[static_cast<size_t>(slot - lucky.StartSlotIndex)] = worn->GetId();
    }
    // Comes after the ids are noted, as it empties the slots. The whole range is cleared before
    // the draw, because the pool also holds what the player was wearing.
    Undress(lucky);
    for (const int32_t slot : GetOpenSlots(lucky)) {
        // When the pool gives null, the slot stays empty.
        if (IEquipment* drawn = lucky.EquipmentPool.PickItemFromPool()) Check(lucky.TargetEquipments->Equip(drawn, slot));
    }
}

void LuckyStageEquipmentsCollection::EquipRevert(const LuckyEquipments& lucky) const {
    // Takes off the drawn things, before his own go back on.
    Undress(lucky);
    for (size_t i = 0; i < lucky.OldEquipmentIds.size(); ++i) {
        // The slot was empty or locked before the run, so nothing goes back into it.
        if (lucky.OldEquipmentIds[i] == 0) continue;
        auto* own = dynamic_cast<IEquipment*>(_user.GetInventory().GetItemById(lucky.OldEquipmentIds[i]));
        // Turns the index back into a slot: for Root, index 1 is 6 + 1 = 7.
        Check(lucky.TargetEquipments->Equip(own, lucky.StartSlotIndex + static_cast<int32_t>(i)));
    }
}

// Has to come after EquipLuckyAll, which would overwrite the copied ids.
void LuckyStageEquipmentsCollection::CopyOldEquipmentIdsFrom(const Map& other) {
    for (auto& [tag, lucky] : _tagToLuckyEquipments) {
        // A tag that the other map lacks keeps the ids noted here.
        if (const LuckyEquipments* before = other.Find(tag)) lucky.OldEquipmentIds = before->OldEquipmentIds;
    }
}
