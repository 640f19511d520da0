/*
 * Follows quests about one kind of item, such as weapons or pets, which the target sub-tag names.
 * FindOwned gathers the player's unlocked items of that kind; from them come the levels or
 * awakenings already gained, the answer whether all are at their end, and whether there is
 * something to put on. After that, events add to the progress, mostly once IsMeant has matched the
 * item to the kind. The wider tag from GetTargetTag picks the collection and the equipments.
 */
#include "content/quests/ItemObjectives.h"

#include "framework/GameTags.h"
#include "game/fruits/Fruit.h"
#include "game/tree/DeathTree.h"
#include "game/VT_Collections.h"
#include "progression/equipment/Equipment.h"
#include "progression/equipment/Pet.h"
#include "progression/equipment/PetStatus.h"
#include "progression/hero/Hero.h"
#include "progression/items/Inventory.h"
#include "progression/items/ItemProcessorClient.h"
#include "progression/skills/ItemSkill.h"
#include "progression/skills/SkillEquipments.h"
#include "state/UserClient.h"

#include <algorithm>

using namespace GameUtils;

// The quest stores just the narrow kind. A weapon belongs to Equipment and a root to Fruit, while
// a skill or a pet is its own tag.
std::string ItemQuestObjectives::GetTargetTag() const {
    const std::string& kind = GetTargetSubTag();
    if (kind == Tags::Weapon || kind == Tags::Necklace || kind == Tags::Ring) return std::string(Tags::Equipment);
    if (kind == Tags::Branch || kind == Tags::Body || kind == Tags::Root) return std::string(Tags::Fruit);
    return kind;
}

// Equipment and fruits are told apart by the name of their type, so the enum names have to match
// the tags. For skills and pets the class is enough.
bool ItemQuestObjectives::IsMeant(const Item& item) const {
    const std::string& kind = GetTargetSubTag();
    if (const auto* equipment = dynamic_cast<const Equipment*>(&item)) return EnumName(equipment->GetEquipmentType()) == kind;
    if (const auto* fruit = dynamic_cast<const Fruit*>(&item)) return EnumName(fruit->GetFruitType()) == kind;
    if (dynamic_cast<const ItemSkill*>(&item)) return kind == Tags::Skill;
    return dynamic_cast<const Pet*>(&item) && kind == Tags::Pet;
}

// Counts one event as 1, however many items it brings, and judges it by the first: three items
// with a weapon in front are 1 for a weapon quest and 0 for a ring quest.
void ItemQuestObjectives::AddFirst(const std::vector<Item*>& items) {
    if (!items.empty() && IsMeant(*items.front())) Add(1);
}

std::vector<EquippableItem*> ItemQuestObjectives::FindOwned() const {
    std::vector<EquippableItem*> owned;
    const auto add = [&](const auto& collection) {
        for (IInventoryItem* item : GetUser().GetInventory().GetItemAllFrom(collection.GetAll())) {
            auto* thing = dynamic_cast<EquippableItem*>(item);
            // The qualified call takes InventoryItem's own IsUnlocked, not one of the same name
            // from a class derived from it.
            if (thing && thing->InventoryItem::IsUnlocked() && IsMeant(*thing)) owned.push_back(thing);
        }
    };
    const VT_Collections& collections = VT_Collections::GetInstance();
    const std::string tag = GetTargetTag();
    // A tag that is none of these four leaves the list empty.
    if (tag == Tags::Equipment) add(collections.EquipmentCollection);
    if (tag == Tags::Skill) add(collections.SkillCollection);
    if (tag == Tags::Pet) add(collections.PetCollection);
    if (tag == Tags::Fruit) add(collections.FruitCollection);
    return owned;
}

// Takes the question as a pointer to a member of Item, so levels and awakenings share this. Owning
// nothing is not being at the end, though all_of alone would say so.
bool ItemQuestObjectives::AreAll(bool (Item::*isAtEnd)() const) const {
    const std::vector<EquippableItem*> owned = FindOwned();
    return !owned.empty() && std::ranges::all_of(owned, isAtEnd);
}

UITextArgs ItemQuestObjectives::MakeName(std::string key) const {
    const std::string tag = GetTargetTag();
    // A weapon quest joins both tags with an underscore; a pet quest, whose tags are the same,
    // names it once.
    return {std::move(key), true, {{"Target", tag == GetTargetSubTag() ? tag : tag + "_" + GetTargetSubTag()}}};
}

void ItemLevelUpQuestObjectives::Watch() {
    int32_t levels = 0;
    for (const EquippableItem* item : FindOwned()) levels += item->GetLevel();
    // Two items at levels 5 and 3 hand over 8; each matching event then adds 1.
    CountDone(levels);
    _whileActive += ItemProcessorClient::OnItemLevelUpEvent->Add([this](const std::vector<Item*>& items) { AddFirst(items); });
}

bool ItemLevelUpQuestObjectives::IsExhausted() const { return AreAll(&Item::IsMaxLevel); }

void ItemAwakeningUpQuestObjectives::Watch() {
    int32_t awakenings = 0;
    for (const EquippableItem* item : FindOwned()) awakenings += item->GetAwakening();
    CountDone(awakenings);
    _whileActive += ItemProcessorClient::OnItemAwakeningUpEvent->Add([this](const std::vector<Item*>& items) { AddFirst(items); });
}

bool ItemAwakeningUpQuestObjectives::IsExhausted() const { return AreAll(&Item::IsMaxAwakening); }

/// Where things of this kind are worn.
static Equipments* FindEquipments(UserClient& user, std::string_view tag) {
    const Hero& hero = user.GetHero();
    if (tag == Tags::Equipment) return &hero.GetEquipmentEquipments();
    if (tag == Tags::Skill) return &hero.GetSkillEquipments();
    if (tag == Tags::Pet) return &hero.GetPetStatus().GetEquipments();
    return tag == Tags::Fruit ? &user.Get<DeathTree>().GetFruitEquipments() : nullptr;
}

// For a recommended quest the question is whether something better could be worn, otherwise
// whether a thing is not worn yet. Without a slot the second question serves for both. Owning
// nothing gives false.
bool EquipQuestObjectives::HasSomethingToPutOn() const {
    const std::vector<EquippableItem*> owned = FindOwned();
    Equipments* equipments = FindEquipments(GetUser(), GetTargetTag());
    // The things are all of one kind, so the first one's slot stands for the rest. The list has to
    // be checked before front().
    const EquipmentSlot* slot = equipments && !owned.empty() ? equipments->GetSlot(owned.front()->GetSlotIndexFirst()) : nullptr;
    if (slot && IsRecommendedEquip()) return ItemProcessorClient::CanEquipBetter(*equipments, slot->GetTargetEquipmentType(), {owned.begin(), owned.end()});
    return std::ranges::any_of(owned, [](const EquippableItem* item) { return !item->IsEquipped(); });
}

void EquipQuestObjectives::Watch() {
    // All that he has is worn already, the new thing too.
    if (!HasSomethingToPutOn()) CountDone(GetMaxProgress());
    // A recommended quest counts the event itself, whatever its flag and without a look at the
    // kind. The other one listens to the equipments where the kind is worn.
    if (IsRecommendedEquip()) {
        _whileActive += ItemProcessorClient::OnEquipRecommendedEvent->Add([this](bool) { Add(1); });
    } else if (Equipments* equipments = FindEquipments(GetUser(), GetTargetTag())) {
        _whileActive += equipments->OnEquipChangedEvent.Add([this](int32_t, IEquipment* equipped, IEquipment*) {
            // The cast of a null pointer gives null, so a change that puts nothing on doesn't
            // count.
            const auto* item = dynamic_cast<const Item*>(equipped);
            if (item && IsMeant(*item)) Add(1);
        });
    }
}
