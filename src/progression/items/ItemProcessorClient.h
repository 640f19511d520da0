#pragma once

#include "engine/core/Event.h"
#include "engine/core/SharedState.h"
#include "framework/ui/TryResult.h"

#include <cstdint>
#include <vector>

class Equipments;
class IEquipment;
class Inventory;
class InventoryItem;
class Item;

/// What a player can do with his things. Each command checks, pays, does it, and tells quests and screens:
///
///     if (const TryResult result = ItemProcessorClient::ProcessLevelUp(inventory, &sword, 1); !result) GameUi::Get().ShowMessage(result.Text);
///
/// None is a thing that is refused.
class ItemProcessorClient {
public:
    inline static SharedState<Event<const std::vector<Item*>&>> OnItemLevelUpEvent;
    inline static SharedState<Event<const std::vector<Item*>&>> OnItemAwakeningUpEvent;
    /// What was used up, and what came of it.
    inline static SharedState<Event<const std::vector<InventoryItem*>&>> OnItemSynthesizedEvent;
    /// False when the best things were worn already.
    inline static SharedState<Event<bool>> OnEquipRecommendedEvent;

    /// So many levels, or as many as are left; all of them are paid together.
    static TryResult ProcessLevelUp(Inventory& inventory, Item* item, int32_t step);
    /// As far as each can be paid, from the last to the first; the first `sparingCount` only as long as a level takes no
    /// more than a hundredth of what is left. Only those that could grow stay in the list.
    static TryResult ProcessLevelUp(Inventory& inventory, std::vector<Item*>& items, size_t sparingCount = 0);
    static TryResult ProcessAwakeningUp(Inventory& inventory, Item* item);
    static TryResult ProcessPotentialUp(Inventory& inventory, Item* item);

    /// Makes so many better things, each of five.
    static TryResult ProcessSynthesis(Inventory& inventory, InventoryItem* item, int64_t synthesisCount);
    /// As many as there can be of each, in their order: what was just made can be used too.
    static TryResult ProcessSynthesis(Inventory& inventory, const std::vector<InventoryItem*>& items);

    static TryResult ProcessEquip(Equipments& equipments, IEquipment* equipment, int32_t slotIndex);
    static TryResult ProcessUnequip(Equipments& equipments, int32_t slotIndex);
    /// Fills the open slots for this kind with the best of the items.
    static TryResult ProcessRecommendedEquip(Equipments& equipments, int32_t subEquipmentType, const std::vector<Item*>& items);
    /// Whether that would change anything.
    static bool CanEquipBetter(const Equipments& equipments, int32_t subEquipmentType, const std::vector<Item*>& items);
    /// Always refused: nothing can evolve yet.
    static TryResult ProcessEvolution();
};
