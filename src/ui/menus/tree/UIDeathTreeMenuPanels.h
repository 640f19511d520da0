/*
 * Binds the general growth, stat, promo and equipment pages to the death tree. The bases ask these
 * overrides for the system to show and the manager to work with, so the pages hold no state and
 * fetch the tree from the current user at each call.
 */
#pragma once

#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeManager.h"
#include "game/VT_Collections.h"
#include "progression/equipment/Equipments.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"
#include "ui/menus/growth/UIBaseEnhancementPanel.h"
#include "ui/menus/growth/UIBaseStatPanel.h"
#include "ui/menus/items/UIEquipmentPanel.h"
#include "ui/menus/promo/UIPromoPanel.h"

// The pages of the tree's menu: what they show is its own.

class UIDeathTreeMenu_EnhancementPanel final : public UIBaseEnhancementPanel {
    Enhancements& GetEnhancements() const override { return GetUser()->Get<DeathTree>().GetEnhancements(); }
    UnitManager& GetUnitManager() const override { return DeathTreeManager::GetInstance(); }
};

class UIDeathTreeMenu_StatPanel final : public UIBaseStatPanel {
    StatSystem& GetStats() const override { return GetUser()->Get<DeathTree>().GetStatSystem(); }
    UnitManager& GetUnitManager() const override { return DeathTreeManager::GetInstance(); }
};

class UIDeathTreeMenu_PromoPanel final : public UIPromoPanel {
    UnitManager& GetUnitManager() const override { return DeathTreeManager::GetInstance(); }
};

class UIDeathTreeMenu_FruitPanel final : public UIEquipmentPanel {
    Equipments& GetEquipments() const override { return GetUser()->Get<DeathTree>().GetFruitEquipments(); }
    std::vector<IInventoryItem*> FindItems(int32_t sort) const override {
        // The sort is cast straight to EFruitType, so both must be numbered alike; only fruits of
        // that type are asked of the inventory.
        return GetUser()->GetInventory().GetItemAllFrom(Collections::GetAllOfKind(VT_Collections::GetInstance().FruitCollection, &FruitData::GetFruitType, EFruitType(sort)));
    }
    // Sorts count from 1: sort 1 gives FruitBranch, sort 3 the value two after it. The fruit bars
    // must therefore stay consecutive in EBar and in the order of the sorts.
    std::optional<EBar> GetBar(int32_t sort) const override { return EBar(int32_t(EBar::FruitBranch) + sort - 1); }
};
