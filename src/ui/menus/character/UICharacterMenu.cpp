/*
 * Runs the hero's menu: opening it stores the user, prepares the tabs and sets up the page of the
 * activated tab, and each change of tab repeats that last step. The pages call back into it for
 * popups that they share. Guide quests are borrowed from the game screen between opening and
 * closing.
 */
#include "ui/menus/character/UICharacterMenu.h"

#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "progression/growth/StatSystem.h"
#include "progression/growth/UnitManager.h"
#include "progression/items/InventoryItemData.h"
#include "ui/hud/quests/UIGame_GuideQuests.h"
#include "ui/hud/UIGame.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/screens/UIManager.h"

void UICharacterMenu::Fields(FieldVisitor& fields) {
    fields("guideQuestTopRt", _guideQuestTopRt)("tabGroup", _tabGroup)("panelGroup", _panelGroup);
    fields("promoInfoPopupSpawn", _promoInfoPopupSpawn)("runeInfoPopupSpawn", _runeInfoPopupSpawn)("cadaverInfoPopupSpawn", _cadaverInfoPopupSpawn);
}

void UICharacterMenu::OnEnable() {
    _tabChanged = _tabGroup->OnActivatedTabChangedEvent.Add([this] { SetupActivatedPanel(); });
}

void UICharacterMenu::OnPopupOpen(const UIPopupArgs& args) {
    // Stored first, because the tabs, the page and the reset popup all take the user from here.
    _user = args.User;
    _tabGroup->Setup(_user);
    _tabGroup->UpdateUI();
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->GetGuideQuests()->ChangeParent(*_guideQuestTopRt);
    // A tab that is still activated from before is kept; the first is the fallback.
    if (!_tabGroup->GetActivatedTab()) _tabGroup->ActivateTab(0, false);
    SetupActivatedPanel();
}

void UICharacterMenu::OnPopupClosed() {
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->GetGuideQuests()->ResetParent();
}

void UICharacterMenu::SetupActivatedPanel() {
    const UITab* tab = _tabGroup->GetActivatedTab();
    if (!tab) return;
    // Tab and panel share an index, so their order must match.
    UIPanel& panel = _panelGroup->GetPanel(size_t(tab->GetIndex()));
    panel.Setup(_user);
    // Pages that aren't shown get no update, so each one is set up again when its tab is chosen.
    panel.UpdateUI();
}

void UICharacterMenu::OpenStatPointResetPopup(UnitManager& unitManager, StatSystem& stats) const {
    // Read when the alert opens and used only for its text; the reset itself is left to ResetStats
    // on confirming.
    const ItemCost cost = stats.GetResetCost();
    UITextArgs message("Stat_PointReset_Des", true, {{"Amount", std::to_string(cost.Amount)}});
    if (cost.Item) message.ParameterValues["Item"] = cost.Item->GetLocalizedName().strKey;
    // The user pointer is copied and the menu itself isn't captured, but the manager and the stats
    // are held by reference and must outlive the alert.
    GameUi::Get().OpenAlertAsync(AlertTags::StatPointReset, [&unitManager, &stats, user = _user] {
        const TryResult result = unitManager.ResetStats(*user, stats);
        // The alert is still on top.
        if (result) GameUi::Get().ClosePopupByEscape();
        else GameUi::Get().ShowMessage(result.Text);
    }, std::move(message));
}

// These popups need no user or other data, so they get plain arguments.
void UICharacterMenu::OpenInfoPopup(const EntitySpawn& popup) { GameUi::Get().OpenPopup(popup, std::make_unique<UIPopupArgs>()); }
