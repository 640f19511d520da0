/*
 * Finds the button for quests that are done from a page or from a popup opened there: chests,
 * worlds, the promo dice and the enemy collection. FindNextThere asks FindInPopup while another
 * popup is in front, and FindOnPage otherwise. Each subclass returns the object to tap, or null
 * when there is none, and the base turns that into a state and a target.
 */
#include "tutorial/guides/PopupGuides.h"

#include "content/quests/PlayerObjectives.h"
#include "content/quests/WorldQuestObjectives.h"
#include "engine/ui/RectTransform.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"
#include "ui/menus/chests/UIChestMenu_ChestPanelItem.h"
#include "ui/menus/promo/UIPromoAbility.h"
#include "ui/menus/promo/UIPromoPanel.h"
#include "ui/menus/tree/UIDeathTreeMenu_CollectionPanel.h"
#include "ui/menus/world/UIWorldMenu.h"
#include "ui/menus/world/UIWorldMenu_WorldDetail.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

TutorialGuide::Next PopupTutorialGuide::FindNextThere(const UIPopup& menu) {
    const UIPopup* front = UIManager::GetPopupOpener().GetFrontPopup();
    // The home menu can itself be the front popup, and then the page is searched, not the popup.
    if (front && front != &menu) {
        const SceneObject* button = FindInPopup(*front);
        // The state is 3 even without a button, so a message meant for the popup can still appear.
        return {3, button ? &RectTransform::Of(*button) : nullptr};
    }
    const SceneObject* button = FindOnPage(menu.GetObject());
    // Only buttons on the page are scrolled to; those in a popup are pointed at as they are.
    if (button) BringIntoView(*button);
    return {2, button ? &RectTransform::Of(*button) : nullptr};
}

/// The first row of this kind that the player sees, and that fits.
template <class Row, class Fits>
static Row* FindRow(const SceneObject& menu, const Fits& fits) {
    // Order in the tree decides between several that fit. Hidden rows are passed over before the
    // test is run on them.
    for (Row* row : menu.GetComponentsBelow<Row>()) {
        if (row->GetObject().IsActiveInTree() && fits(row->GetThing())) return row;
    }
    return nullptr;
}

const SceneObject* ChestOpenTutorialGuide::FindOnPage(const SceneObject& menu) {
    // The cast throws on objectives of another type, so this guide relies on
    // TutorialGuide::NewInstance pairing it with the ChestOpen type. A null chest means that any
    // will do.
    const Chest* wanted = dynamic_cast<const ChestOpenQuestObjectives&>(GetObjectives()).GetTargetChest();
    const auto* row = FindRow<UIChestMenu_ChestPanelItem>(menu, [wanted](const ProductProgress& product) { return !wanted || product.GetChest() == wanted; });
    if (!row) return nullptr;
    const std::vector<ProductArgs>& offers = row->GetThing().GetData().args;
    // The size is tested first because offers[1] would be out of range with a single offer. With
    // two offers and enough to pay for the second, button 1 is taken; otherwise button 0.
    const bool canPay = offers.size() > 1 && UserClient::GetLocal()->GetInventory().CanPay(offers[1].cost.normalCost.GetItemCost(0));
    // The advertisement costs nothing meanwhile, but there are only so many a day.
    const Button& button = row->GetOpenButtonByIndex(canPay ? 1 : 0);
    // A button that isn't ready gives no target, so the pointer doesn't send him to a tap that
    // does nothing yet.
    return button.IsReady() ? &button.GetObject() : nullptr;
}

const SceneObject* WorldEnterTutorialGuide::FindOnPage(const SceneObject& menu) {
    const WorldGroupProgress* group = dynamic_cast<const WorldQuestObjectives&>(GetObjectives()).GetTargetWorldEnterGroup();
    // As with chests, no wanted group means that the first visible world will do.
    const auto* row = FindRow<UIWorldMenu_PanelItem>(menu, [group](const WorldProgress& world) { return !group || world.GetEnterGroup() == group; });
    return row ? row->GetObject().FindChild("Enter") : nullptr;
}
const SceneObject* WorldEnterTutorialGuide::FindInPopup(const UIPopup& popup) const {
    // The listener's type tells which popup this is. Any other gives null, which also makes
    // IsOnWay false.
    return dynamic_cast<const UIWorldMenu_WorldDetail*>(popup.GetPopupListener()) ? popup.GetObject().FindPath("Contents/Body/Buttons/Enter") : nullptr;
}

const SceneObject* PromoAbilityTutorialGuide::FindOnPage(const SceneObject& menu) {
    for (const UIPromoPanel* page : menu.GetComponentsBelow<UIPromoPanel>()) {
        // The first visible page decides, even if the path isn't found in it.
        if (page->GetObject().IsActiveInTree()) return page->GetObject().FindPath("Tier/Dice");
    }
    return nullptr;
}
const SceneObject* PromoAbilityTutorialGuide::FindInPopup(const UIPopup& popup) const {
    return dynamic_cast<const UIPromoAbility*>(popup.GetPopupListener()) ? popup.GetObject().FindPath("Contents/Body/Dice") : nullptr;
}

const SceneObject* EnemyCollectionTutorialGuide::FindOnPage(const SceneObject& menu) {
    // Only an enemy that can level up now is worth opening; if there is none, nothing is pointed
    // at.
    const auto* row = FindRow<UIDeathTreeMenu_CollectionPanelItem>(menu, [](const EnemyCollectionItem& enemy) { return enemy.CanLevelUp(); });
    return row ? &row->GetObject() : nullptr;
}
const SceneObject* EnemyCollectionTutorialGuide::FindInPopup(const UIPopup& popup) const {
    return dynamic_cast<const UIDeathTreeMenu_CollectionDetail*>(popup.GetPopupListener()) ? popup.GetObject().FindPath("Contents/Body/Buttons/LevelUp") : nullptr;
}
