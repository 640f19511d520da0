/*
 * Shows the collection of enemies as a list of rows, with a popup for a single one and a button
 * that levels up all at once. Clicks call the user's EnemyCollection and pass the result to
 * GameUi's Check; they don't redraw anything themselves. The redraw comes from the items'
 * collected and level-up events, to which the row, the page and the popup each listen for their
 * own part.
 */
#include "ui/menus/tree/UIDeathTreeMenu_CollectionPanel.h"

#include "framework/GameColors.h"
#include "framework/ui/GameUi.h"
#include "progression/enemies/EnemyCollection.h"
#include "progression/enemies/EnemyCollectionData.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/items/InventoryItemData.h"
#include "state/UserClient.h"
#include "ui/hud/UIGame.h"
#include "ui/popups/UIPopup.h"

#include <algorithm>

// ---- a row

void UIDeathTreeMenu_CollectionPanelItem::Listen(Subscriptions& on) {
    EnemyCollectionItem& item = GetThing();
    on += _btn->GetButton().OnClickedEvent.Add([this] { UIDeathTreeMenu_CollectionDetail::Open(GetOuter<UIDeathTreeMenu_CollectionPanel>().GetDetailPopupSpawn(), GetThing()); });
    on += item.OnCollectedEvent.Add([this](EnemyCollectionItem&) { UpdateUI(); });
    // The row is brought up to date before it flashes, so the effect plays over the new level.
    on += item.OnLevelUpEvent.Add([this](EnemyCollectionItem&) {
        UpdateUI();
        UIGame::FlashPopup(GetObject());
    });
}

void UIDeathTreeMenu_CollectionPanelItem::UpdateUI() {
    EnemyCollectionItem& item = GetThing();
    const bool isKnown = item.IsUnlocked();
    GetObject().SetName(item.GetData().localizedName.str);
    _nameTxt->SetText(item.GetData().localizedName.strKey, true);
    _iconImg->SetPicture(item.GetData().icon);
    // A black tint leaves only the outline of an enemy that isn't unlocked; its name is shown all
    // the same.
    _iconImg->SetTint(isKnown ? Color() : Color(0, 0, 0));
    _levelTxt->SetText(isKnown ? "Lv." + std::to_string(item.GetLevel()) : "", false);
    // At the highest level there is nothing left to fill, so the bar goes away, as it does for a
    // locked enemy.
    _bar->GetObject().SetActive(isKnown && !item.IsMaxLevel());
    _bar->SetValue(item.GetAmount(), item.GetCurrentMaxAmount());
    const AbilityHandler& abilities = item.GetAbilityHandler();
    // An ability at level 0 is described as it would be at level 1, so the player sees what he is
    // going to get.
    if (const Ability* ability = abilities.GetAbility(0)) _abilityTxt->SetText(ability->GetDisplayDescription(std::max(1, ability->GetLevel())));
    _abilityTxt->GetLabel().SetColor(GameUtils::Colors::GetColorFromHex(abilities.IsActivated() ? GameUtils::Colors::NextValueGreenColorHex : GameUtils::Colors::WhiteColorHex));
    _notification->SetNotification(&item.GetNotification());
    _notification->UpdateUI();
}

// ---- the page

void UIDeathTreeMenu_CollectionPanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("detailPopupSpawn", _detailPopupSpawn);
}

void UIDeathTreeMenu_CollectionPanel::Listen(Subscriptions& on) {
    on += _completeAllBtn->GetButton().OnClickedEvent.Add([this] {
        GameUi::Get().Check(GetUser()->GetEnemyCollection().LevelUpCollectionAll());
    });
    // The button depends on all items together, so a change in a single one has to look at the
    // whole list again. The rows take care of themselves and aren't rebuilt here.
    for (EnemyCollectionItem* item : GetUser()->GetEnemyCollection().GetCollectionItemAll()) {
        on += item->OnCollectedEvent.Add([this](EnemyCollectionItem&) { UpdateCompleteAllUI(); });
        on += item->OnLevelUpEvent.Add([this](EnemyCollectionItem&) { UpdateCompleteAllUI(); });
    }
}

void UIDeathTreeMenu_CollectionPanel::UpdateUI() {
    _rows.Show(GetUser()->GetEnemyCollection().GetCollectionItemAll());
    UpdateCompleteAllUI();
}

void UIDeathTreeMenu_CollectionPanel::UpdateCompleteAllUI() {
    // One item that can level up is enough; an empty list gives false.
    _completeAllLook->SetReady(std::ranges::any_of(GetUser()->GetEnemyCollection().GetCollectionItemAll(), &EnemyCollectionItem::CanLevelUp));
}

// ---- all about one

void UIDeathTreeMenu_CollectionDetail::Listen(Subscriptions& on) {
    // Both buttons differ only in the collection's method, which is passed as a member pointer.
    // The click handlers copy this lambda, so it outlives Listen, and the item is looked up at the
    // click.
    const auto levelUp = [this](TryResult (EnemyCollection::*how)(uint32_t)) {
        GameUi::Get().Check((GetThing().GetUser().GetEnemyCollection().*how)(GetThing().GetId()));
    };
    _item->Setup(&GetThing());
    on += _levelUpBtn->GetButton().OnClickedEvent.Add([levelUp] { levelUp(&EnemyCollection::LevelUpCollection); });
    on += _immediateLevelUpBtn->GetButton().OnClickedEvent.Add([levelUp] { levelUp(&EnemyCollection::LevelUpCollectionImmediately); });
    on += GetThing().OnCollectedEvent.Add([this](EnemyCollectionItem&) { UpdateUI(); });
    on += GetThing().OnLevelUpEvent.Add([this](EnemyCollectionItem&) { UpdateUI(); });
}

void UIDeathTreeMenu_CollectionDetail::UpdateUI() {
    EnemyCollectionItem& item = GetThing();
    UIPopup::Of(GetObject()).GetTitleTxt()->SetText(item.GetData().localizedName.strKey, true);
    // Both buttons need a next level: they vanish for a locked enemy and at the highest level.
    const bool hasNext = item.IsUnlocked() && !item.IsMaxLevel();
    _levelUpBtn->GetObject().SetActive(hasNext);
    _levelUpLook->SetReady(item.CanLevelUp());
    _immediateLevelUpBtn->GetObject().SetActive(hasNext);
    // Nobody pays for what he can have for nothing.
    _immediateLevelUpBtn->SetUsable(!item.CanLevelUp());
    const EnemyLevelUpCost& cost = item.GetData().immediateLevelUpCost;
    // The price is read at the current level: at level 3 it is the amount for 3, which pays for
    // the step to 4.
    _immediateLevelUpBtn->SetSpendable(item.GetUser().GetInventory().GetInventoryItemById(cost.item->GetId()), cost.amount.GetValueAt(item.GetLevel()));
    // Comes after usability and price are set, so that the button is drawn with both.
    _immediateLevelUpBtn->UpdateUI();
}
