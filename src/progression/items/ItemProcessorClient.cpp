/*
 * Carries out the player's commands on items: growing them, making better ones out of several, and
 * wearing them. A growing or synthesis command first checks the item, then takes the payment, and
 * only then changes the item, so a refusal at the check or the payment leaves that item as it was.
 * The bulk forms repeat this item by item and succeed if at least one item got something.
 * Recommended wearing picks the best items first and then fills the open slots anew.
 */
#include "progression/items/ItemProcessorClient.h"

#include "engine/core/Math.h"
#include "engine/core/OrderedMap.h"
#include "framework/LocalizedTextKey.h"
#include "progression/equipment/Equipments.h"
#include "progression/equipment/IEquipment.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItemData.h"
#include "progression/items/Item.h"

#include <algorithm>

static TryResult Refuse(std::string_view key) { return TryResult::Refused(std::string(key)); }

// ---- growing

static bool CanGrow(const Item* item) { return item && item->IsUnlocked() && item->HasLevel() && !item->IsMaxLevel(); }

TryResult ItemProcessorClient::ProcessLevelUp(Inventory& inventory, Item* item, int32_t step) {
    const TryResult refused = Refuse(LocalizedTextKey::Item_LevelUpFailed);
    if (!CanGrow(item) || step < 1) return refused;
    // A request beyond the last level is cut, not refused: at level 8 of 10, a step of 5 buys 2
    // levels.
    const int32_t levels = std::min(item->GetMaxLevel() - item->GetLevel(), step);
    ItemCost price = item->GetLevelUpCost(item->GetLevel());
    // Prices go by the level the item has, so going from 8 to 10 costs the prices of levels 8 and
    // 9. Only the amounts are added; the item to pay in is that of the first price.
    for (int32_t i = 1; i < levels; ++i) price.Amount = SaturatingAdd(price.Amount, item->GetLevelUpCost(item->GetLevel() + i).Amount);
    if (!inventory.Pay(price)) return refused;
    // The price was summed before this loop, because each LevelUp moves the level that the costs
    // are read from.
    for (int32_t i = 0; i < levels; ++i) item->LevelUp();
    (*OnItemLevelUpEvent)({item});
    return TryResult::Done();
}

/// One level, if there is so many times its price.
static bool BuyLevel(Inventory& inventory, Item* item, int64_t reserve) {
    if (!CanGrow(item)) return false;
    const ItemCost cost = item->GetLevelUpCost(item->GetLevel());
    InventoryItem* payment = inventory.FindMeansOf(cost);
    // The reserve is only a threshold: with a price of 30 and a reserve of 100, 3000 must be
    // there, but 30 are spent. Spend stands last because it is the one call here that takes
    // something.
    if (!payment || !payment->CanSpend(SaturatingMultiply(cost.Amount, reserve)) || !payment->Spend(cost.Amount)) return false;
    item->LevelUp();
    return true;
}

TryResult ItemProcessorClient::ProcessLevelUp(Inventory& inventory, std::vector<Item*>& items, size_t sparingCount) {
    // Runs backwards so that erasing an entry shifts only those already handled. The indices still
    // to come stay right, and so does their comparison with sparingCount.
    for (size_t i = items.size(); i-- > 0;) {
        const int64_t reserve = i < sparingCount ? 100 : 1;
        // The first purchase decides whether the item stays in the list, which is afterwards both
        // the result for the caller and the content of the event.
        if (!BuyLevel(inventory, items[i], reserve)) {
            items.erase(items.begin() + i);
            continue;
        }
        // Each round checks the item and the payment again, so it ends at the highest level or
        // when the price, times the reserve, is no longer there.
        while (BuyLevel(inventory, items[i], reserve)) {}
    }
    if (items.empty()) return Refuse(sparingCount > 0 ? "Item_LevelUpAllFailed" : LocalizedTextKey::Item_LevelUpFailed);
    (*OnItemLevelUpEvent)(items);
    return TryResult::Done();
}

TryResult ItemProcessorClient::ProcessAwakeningUp(Inventory& inventory, Item* item) {
    const TryResult refused = Refuse(LocalizedTextKey::Item_AwakeFailed);
    if (!item || !item->IsUnlocked() || !item->HasAwakening() || item->IsMaxAwakening()) return refused;
    // The price is that of the awakening it has now, so it must be read before AwakeningUp.
    if (!inventory.Pay(item->GetAwakeningUpCost(item->GetAwakening()))) return refused;
    item->AwakeningUp();
    (*OnItemAwakeningUpEvent)({item});
    return TryResult::Done();
}

TryResult ItemProcessorClient::ProcessPotentialUp(Inventory& inventory, Item* item) {
    const TryResult refused = Refuse("Potential_AbilityUpFailed");
    if (!item || !item->IsUnlocked() || !item->HasPotentialAbility() || item->IsMaxPotential()) return refused;
    // This level is only a condition and isn't used up.
    if (item->GetLevel() < item->GetPotentialUpRequiredLevel(item->GetPotential())) return refused;

    // Two prices may be due in the same thing: alone, each could be paid.
    OrderedMap<uint32_t, int64_t> idToAmount;
    for (const ItemCost& cost : item->GetPotentialUpCost(item->GetPotential())) {
        // A price without an item or with a negative amount refuses the whole step, while nothing
        // has been taken yet.
        if (!cost.Item || cost.Amount < 0) return refused;
        int64_t& amount = idToAmount[cost.Item->GetId()];
        // Two prices of 30 in the same item become 60, so an owner of 50 is refused.
        amount = SaturatingAdd(amount, cost.Amount);
    }
    const auto canPay = [&](const auto& cost) { return inventory.CanRemoveItem(cost.first, cost.second); };
    // All sums are checked before the first removal; otherwise a missing second item would be
    // noticed after the first was gone.
    if (!std::ranges::all_of(idToAmount, canPay)) return refused;
    for (const auto& [id, amount] : idToAmount) inventory.RemoveItem(id, amount);
    item->PotentialUp();
    return TryResult::Done();
}

// ---- synthesis

/// What comes of it; none where nothing can.
static InventoryItem* FindOutput(const Inventory& inventory, const InventoryItem* item) {
    return item && item->IsUnlocked() && item->IsSynthesizable() ? inventory.GetInventoryItemById(item->GetSynthesisOutputId()) : nullptr;
}

TryResult ItemProcessorClient::ProcessSynthesis(Inventory& inventory, InventoryItem* item, int64_t synthesisCount) {
    InventoryItem* output = FindOutput(inventory, item);
    // The order matters: a null item has no output, so the test of output keeps item from being
    // used when it is null. A huge count saturates in the product instead of wrapping to a price
    // that could be paid.
    if (!output || synthesisCount < 1 || !item->Spend(SaturatingMultiply(synthesisCount, Item::SynthesisAmount))) return Refuse(LocalizedTextKey::Item_SynthesizeFailed);
    output->Gain(synthesisCount);
    (*OnItemSynthesizedEvent)({item, output});
    return TryResult::Done();
}

TryResult ItemProcessorClient::ProcessSynthesis(Inventory& inventory, const std::vector<InventoryItem*>& items) {
    std::vector<InventoryItem*> changed;
    for (InventoryItem* item : items) {
        InventoryItem* output = FindOutput(inventory, item);
        // Rounds down: 13 items give 2 better ones, use up 10 and leave 3.
        const int64_t count = output ? item->GetAmount() / Item::SynthesisAmount : 0;
        if (count == 0 || !item->Spend(count * Item::SynthesisAmount)) continue;
        // Gained inside the loop, so a later entry counts it: if 25 of the first make 5 of the
        // second, those 5 can make 1 of the third when the list is in that order.
        output->Gain(count);
        for (InventoryItem* each : {item, output}) {
            // An item can be the output of one entry and the input of the next; it is still
            // reported once.
            if (std::ranges::find(changed, each) == changed.end()) changed.push_back(each);
        }
    }
    if (changed.empty()) return Refuse(LocalizedTextKey::Item_SynthesizeFailed);
    (*OnItemSynthesizedEvent)(changed);
    return TryResult::Done();
}

// ---- wearing

TryResult ItemProcessorClient::ProcessEquip(Equipments& equipments, IEquipment* equipment, int32_t slotIndex) { return equipments.Equip(equipment, slotIndex); }
TryResult ItemProcessorClient::ProcessUnequip(Equipments& equipments, int32_t slotIndex) { return equipments.Unequip(slotIndex); }

static std::vector<const EquipmentSlot*> FindOpenSlots(const Equipments& equipments, int32_t subEquipmentType) {
    std::vector<const EquipmentSlot*> slots;
    for (const EquipmentSlot& slot : equipments.GetSlotAll()) {
        if (slot.IsUnlocked() && slot.GetTargetEquipmentType() == subEquipmentType) slots.push_back(&slot);
    }
    return slots;
}

static std::vector<Item*> FindBest(const std::vector<Item*>& items, size_t slotCount) {
    std::vector<Item*> best;
    // Null entries and locked items drop out here, so the sort and the callers can use the
    // pointers unchecked.
    std::ranges::copy_if(items, std::back_inserter(best), [](const Item* item) { return item && item->IsUnlocked(); });
    // The order counts first and the level only among equals: order 3 at level 1 comes before
    // order 2 at level 50. Full ties keep their place in the list, which makes repeated calls
    // choose the same items.
    std::ranges::stable_sort(best, std::greater(), [](const Item* item) { return std::pair(item->GetOrder(), item->GetLevel()); });
    // The first one counts even without a slot.
    best.resize(std::min(best.size(), std::max<size_t>(slotCount, 1)));
    return best;
}

bool ItemProcessorClient::CanEquipBetter(const Equipments& equipments, int32_t subEquipmentType, const std::vector<Item*>& items) {
    const std::vector<const EquipmentSlot*> slots = FindOpenSlots(equipments, subEquipmentType);
    const auto isWorn = [&](const Item* item) {
        // Compares ids, and looks at all open slots of this type: the best items count as worn in
        // whichever of them they sit.
        return std::ranges::any_of(slots, [&](const EquipmentSlot* slot) { return slot->HasEquipment() && slot->GetEquipment()->GetId() == item->GetId(); });
    };
    // Without an unlocked item the list is empty, all_of holds, and there is nothing better.
    return !std::ranges::all_of(FindBest(items, slots.size()), isWorn);
}

TryResult ItemProcessorClient::ProcessRecommendedEquip(Equipments& equipments, int32_t subEquipmentType, const std::vector<Item*>& items) {
    if (!*Equipments::IsGlobalEnabled) return Refuse(LocalizedTextKey::Item_EquipFailed);
    if (!CanEquipBetter(equipments, subEquipmentType, items)) {
        (*OnEquipRecommendedEvent)(false);
        return Refuse("Item_RecommendedEquipAlready");
    }
    const std::vector<const EquipmentSlot*> slots = FindOpenSlots(equipments, subEquipmentType);
    const std::vector<Item*> best = FindBest(items, slots.size());
    // Slots and items are chosen before this. Taking everything of this type off first lets an
    // item move to another slot without still being worn in its old one.
    equipments.UnequipAll(subEquipmentType);
    // The best item goes to the first open slot, the next to the second. The smaller count is
    // needed because there can be fewer items than slots, and because FindBest returns one item
    // even for no slots.
    for (size_t i = 0; i < std::min(best.size(), slots.size()); ++i) (void)equipments.Equip(dynamic_cast<IEquipment*>(best[i]), slots[i]->GetSlotIndex());
    (*OnEquipRecommendedEvent)(true);
    return TryResult::Done();
}

TryResult ItemProcessorClient::ProcessEvolution() { return Refuse(LocalizedTextKey::Common_NotEnough); }
