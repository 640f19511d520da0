#include "ui/menus/ranks/UIRankMenu.h"

#include "net/services/RankService.h"
#include "ui/panels/UITab.h"

void UIRankMenu::Fields(FieldVisitor& fields) {
    UIBaseRankMenu::Fields(fields);
    fields("defaultLeaderboardNames", _defaultLeaderboardNames);
}

void UIRankMenu::OnPopupOpen(const UIPopupArgs& args) {
    for (size_t i = 0; i < _defaultLeaderboardNames.size(); ++i) GetTabGroup().GetTab(i).SetName(GetNameKey(_defaultLeaderboardNames[i]), true);
    GetTabGroup().ActivateTab(0, false);
    UIBaseRankMenu::OnPopupOpen(args);
}

void UIRankMenu::ShowPage(size_t index) { _rankPanel->Setup(*RankService::GetInstance().GetLeaderboard(_defaultLeaderboardNames.at(index))); }
