/*
 * Picks the next tap on a page of things to wear, for the quests to equip, level up or awaken one.
 * ItemTutorialGuide::FindNextThere chooses a row by the subclass's IsFit, then weighs the popup in
 * front, then what FindOnPage offers, and falls back to the row. The three subclasses differ in
 * that test and in the button's name, and one adds a target on the page itself.
 */
#include "tutorial/guides/ItemGuides.h"

#include "content/quests/ItemObjectives.h"
#include "engine/ui/RectTransform.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"
#include "ui/hud/equipments/UIGame_Equipments.h"
#include "ui/hud/equipments/UIGame_EquipmentSlot.h"
#include "ui/menus/items/UIEquipmentDetail.h"
#include "ui/menus/items/UIEquipmentPanel.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIButtonController.h"

TutorialGuide::Next ItemTutorialGuide::FindNextThere(const UIPopup& menu) {
    const auto pages = menu.GetObject().GetComponentsBelow<UIEquipmentPanel>();
    const auto page = std::ranges::find_if(pages, [](const UIEquipmentPanel* each) { return each->GetObject().IsActiveInTree(); });
    // The menu may hold several such pages, but only the one on show counts; with none on show
    // there is nothing to point at yet.
    if (page == pages.end()) return {3, nullptr};
    UIEquipmentPanelItem* wanted = nullptr;
    // What he wears comes first, if that can be done with it.
    const auto rate = [this](const EquippableItem& item) { return IsFit(item) ? 1 + item.IsEquipped() : 0; };
    for (UIEquipmentPanelItem* row : (*page)->GetObject().GetComponentsBelow<UIEquipmentPanelItem>()) {
        if (!row->GetObject().IsActiveInTree() || !row->GetThing().InventoryItem::IsUnlocked()) continue;
        // A fit thing that is worn rates 2, a fit one 1, any other 0. Only a higher rate replaces
        // the choice, so rates 0, 1, 2, 2 give the third row. If nothing fits, the first unlocked
        // row stays.
        if (!wanted || rate(row->GetThing()) > rate(wanted->GetThing())) wanted = row;
    }
    const UIPopup* front = UIManager::GetPopupOpener().GetFrontPopup();
    if (front && front != &menu) {
        const auto* detail = dynamic_cast<const UIEquipmentDetail*>(front->GetPopupListener());
        // Compared by address, so details of another thing lead to the close button instead, and
        // he comes back to the right row. For "LevelUp" the path ends in "Buttons/LevelUp" and
        // must exist, since the result is dereferenced.
        if (detail && wanted && detail->FindThing() == &wanted->GetThing()) return {4, &RectTransform::Of(*front->GetObject().FindPath("Contents/Body/Buttons/" + std::string(GetButton())))};
        return {4, &RectTransform::Of(front->GetCloseBtn()->GetObject())};
    }
    // Without a target the answer is dropped along with its state, and the row is used with state
    // 3.
    if (const Next next = FindOnPage(**page); next.target) return next;
    if (!wanted) return {3, nullptr};
    BringIntoView(wanted->GetObject());
    return {3, &RectTransform::Of(wanted->GetObject())};
}

bool ItemTutorialGuide::IsOnWay(const UIPopup& popup) const { return dynamic_cast<const UIEquipmentDetail*>(popup.GetPopupListener()); }

bool EquipTutorialGuide::IsFit(const EquippableItem& item) const { return !item.IsEquipped(); }

TutorialGuide::Next EquipTutorialGuide::FindOnPage(const UIEquipmentPanel& page) {
    if (dynamic_cast<const EquipQuestObjectives&>(GetObjectives()).IsRecommendedEquip()) return {6, &RectTransform::Of(*page.GetObject().FindPath("Buttons/Recommended"))};
    const UIGame_Equipments* bar = page.GetShownBar();
    const UIGame_EquipmentSlot* slot = nullptr;
    if (!bar) return {};
    for (const Ref<UIGame_EquipmentSlot>& each : bar->GetSlotAll()) {
        // An empty slot replaces a full one, but nothing replaces an empty one: full, empty, empty
        // gives the second.
        if (each->IsEquipModeActivated() && (!slot || (!slot->IsEmpty() && each->IsEmpty()))) slot = each.Get();
    }
    return {5, slot ? &RectTransform::Of(slot->GetObject()) : nullptr};
}

bool ItemLevelUpTutorialGuide::IsFit(const EquippableItem& item) const {
    // The maximum is ruled out before the cost of the next level is asked for.
    return item.HasLevel() && !item.IsMaxLevel() && item.GetUser().GetInventory().CanPay(item.GetLevelUpCost(item.GetLevel()));
}

bool ItemAwakeningUpTutorialGuide::IsFit(const EquippableItem& item) const {
    return item.HasAwakening() && !item.IsMaxAwakening() && item.GetUser().GetInventory().CanPay(item.GetAwakeningUpCost(item.GetAwakening()));
}
