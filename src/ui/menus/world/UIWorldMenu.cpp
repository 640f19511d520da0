/*
 * Runs a tabbed popup whose pages list worlds by tag. On opening, the menu hides the tabs whose
 * tag has no enterable world, makes sure that a visible tab is active, and only then lets the base
 * class go on. Each page builds its rows from the user's progress. A page that is flagged as
 * needing reward progress is updated once more when the calls to the rank service have finished. A
 * task for every day refreshes both tabs and pages.
 */
#include "ui/menus/world/UIWorldMenu.h"

#include "app/ApplicationManager.h"
#include "online/RankServiceClient.h"
#include "stages/progress/WorldGroupProgress.h"
#include "stages/progress/WorldProgresses.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/popups/UIPopup.h"

// ---- the menu

void UIWorldMenu::Fields(FieldVisitor& fields) {
    UITabbedMenu::Fields(fields);
    fields("worldDetailPopupSpawn", _worldDetailPopupSpawn)("worldInfoPopupSpawns", _worldInfoPopupSpawns);
}

int UIWorldMenu::ShowTabs(UserClient& user) {
    int first = -1;
    for (const Ref<UITab>& tab : GetTabGroup().GetTabs()) {
        const int index = tab->GetIndex();
        const auto* panel = dynamic_cast<const UIWorldMenu_Panel*>(&GetTabGroup().GetPanelGroup()->GetPanel(static_cast<size_t>(index)));
        // A tab whose panel is of another class stays visible; the others need at least one
        // enterable world with their tag.
        const bool isThere = !panel || !user.GetWorldProgresses().GetEnterableFirstWorldProgressesByTag(panel->GetWorldTag()).empty();
        tab->GetObject().SetActive(isThere);
        const IMenu* menu = dynamic_cast<const UIMenuTab&>(*tab).GetMenu();
        // A tab can be shown and still be passed over because its menu is locked. With tab 0
        // hidden, tab 1 locked and tab 2 open, the result is 2.
        if (first < 0 && isThere && (!menu || menu->IsUnlocked())) first = index;
    }
    return first;
}

void UIWorldMenu::OnPopupOpen(const UIPopupArgs& args) {
    UITabGroup& tabs = GetTabGroup();
    // They find their menus now, if they were made before those.
    tabs.Setup(args.User);
    const int first = ShowTabs(*args.User);
    // An active tab that is still visible is kept, so the menu only changes page when it has to.
    if (!tabs.GetActivatedTab() || !tabs.GetActivatedTab()->GetObject().IsActive()) tabs.ActivateTab(first, false);
    UITabbedMenu::OnPopupOpen(args);
}

void UIWorldMenu::OnPopupClosed() {
    // Ends a RefreshRoutine that still waits for the rank service, so that it doesn't update a
    // page after the closing.
    StopAllRoutines();
    UITabbedMenu::OnPopupClosed();
}

void UIWorldMenu::Listen(Subscriptions& on) {
    UITabbedMenu::Listen(on);
    on += _infoBtn->GetButton().OnClickedEvent.Add([this] { OpenInfo(); });
    on += ApplicationManager::RegisterEveryDayTask([this] { ShowTabs(*GetUser()); });
}

void UIWorldMenu::SetupPanel(UIPanel& panel) {
    // A change of page drops the refresh of the page before. That routine then never reaches its
    // last line, so the waiting sign has to be switched off here.
    StopAllRoutines();
    _loadingGo->SetActive(false);
    UITabbedMenu::SetupPanel(panel);
    const auto* worlds = dynamic_cast<const UIWorldMenu_Panel*>(&panel);
    if (worlds && worlds->IsRewardProgressRequired()) StartRoutine(RefreshRoutine(&panel));
}

Routine UIWorldMenu::RefreshRoutine(Ref<UIPanel> panel) {
    _loadingGo->SetActive(true);
    // Whatever comes of it, the page shows what is known.
    RankServiceClient& ranks = RankServiceClient::GetInstance();
    co_await ranks.RetrieveLeaderboardAllAsync(*GetUser());
    co_await ranks.RetrieveRankRewardProgressAsync();
    panel->UpdateUI();
    _loadingGo->SetActive(false);
}

void UIWorldMenu::OpenInfo() const {
    const size_t tab = GetTabGroup().GetActivatedIndex();
    // The list runs parallel to the tabs; for a tab beyond its end the click does nothing.
    if (tab < _worldInfoPopupSpawns.size()) GameUi::Get().OpenPopup(_worldInfoPopupSpawns[tab], std::make_unique<UIPopupArgs>());
}

// ---- its pages

void UIWorldMenu_Panel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("worldTag", _worldTag)("requireRewardProgress", _requireRewardProgress);
}

void UIWorldMenu_Panel::Listen(Subscriptions& on) {
    // Each day has worlds of its own.
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
}

void UIWorldMenu_Panel::UpdateUI() {
    std::vector<WorldProgress*> worlds;
    // Taking the front relies on each group found here having at least one enterable world.
    for (const WorldProgress* world : GetUser()->GetWorldProgresses().GetEnterableFirstWorldProgressesByTag(_worldTag))
        worlds.push_back(world->GetEnterGroup()->GetEnterableWorldsByOrderType().front());
    _items.Show(worlds);
    for (WorldProgress* world : worlds) {
        // Relies on Show having made a row for each world just before, so the two steps can't
        // change places.
        UIWorldMenu_PanelItem& row = *_items.Find(*world);
        row.GetObject().SetName(world->GetData().GetLocalizedName().str);
        row.UpdateUI();
    }
}
