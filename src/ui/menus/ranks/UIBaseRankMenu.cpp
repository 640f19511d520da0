/*
 * Fetches the boards when a popup opens, with the waiting sign on meanwhile, and then has the
 * derived class show the active tab. Later tab changes show their page without asking the server
 * again.
 */
#include "ui/menus/ranks/UIBaseRankMenu.h"

#include "online/RankServiceClient.h"
#include "state/UserClient.h"

#include <cctype>

std::string UIBaseRankMenu::GetTextKey(std::string name, std::string_view ending) {
    if (!name.empty()) name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
    return "Rank_Leaderboard_" + name + std::string(ending);
}

void UIBaseRankMenu::OnPopupOpen(const UIPopupArgs& args) {
    // Ends a request left from an earlier opening, which would otherwise show its page too.
    StopAllRoutines();
    UIPopupView::OnPopupOpen(args);
    StartRoutine(RetrieveRoutine());
}

void UIBaseRankMenu::Listen(Subscriptions& on) {
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] { ShowPage(_tabGroup->GetActivatedIndex()); });
}

Routine UIBaseRankMenu::RetrieveRoutine() {
    _loadingGo->SetActive(true);
    co_await RankServiceClient::GetInstance().RetrieveLeaderboardAllAsync(*UserClient::GetLocal());
    _loadingGo->SetActive(false);
    ShowPage(_tabGroup->GetActivatedIndex());
}
