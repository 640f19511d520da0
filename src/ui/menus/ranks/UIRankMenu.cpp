/*
 * Connects each tab to a board by its index in the list of names. Choosing a tab fills the notice,
 * the rewards button and the rank panel from that board, and the button opens a second popup for
 * the same board.
 */
#include "ui/menus/ranks/UIRankMenu.h"

#include "framework/ui/GameUi.h"
#include "net/services/RankService.h"
#include "state/UserClient.h"
#include "ui/menus/ranks/UIWorldMenu_RecordRank.h"
#include "ui/panels/UITab.h"

void UIRankMenu::Fields(FieldVisitor& fields) {
    UIBaseRankMenu::Fields(fields);
    fields("defaultLeaderboardNames", _defaultLeaderboardNames)("recordPopupSpawn", _recordPopupSpawn);
}

void UIRankMenu::Listen(Subscriptions& on) {
    UIBaseRankMenu::Listen(on);
    on += _rewardsBtn->GetButton().OnClickedEvent.Add([this] { OpenRewards(); });
}

void UIRankMenu::OnPopupOpen(const UIPopupArgs& args) {
    // Needs a tab for each name.
    for (size_t i = 0; i < _defaultLeaderboardNames.size(); ++i) GetTabGroup().GetTab(i).SetName(GetNameKey(_defaultLeaderboardNames[i]), true);
    // Chosen before the base starts the request, which ends by showing whichever tab is active.
    GetTabGroup().ActivateTab(0, false);
    UIBaseRankMenu::OnPopupOpen(args);
}

// A tab without a name throws here. The name must also be one that the service knows, as the
// result is dereferenced unchecked.
const Leaderboard& UIRankMenu::GetBoard(size_t index) const { return *RankService::GetInstance().GetLeaderboard(_defaultLeaderboardNames.at(index)); }

void UIRankMenu::ShowPage(size_t index) {
    const Leaderboard& board = GetBoard(index);
    _noticeTxt->SetText(GetDesKey(board.GetName()), true);
    // Boards without reward steps have nothing to open, so the button is hidden.
    _rewardsBtn->GetObject().SetActive(!board.GetData().recordReward.rewardSteps.empty());
    _rankPanel->Setup(board);
}

void UIRankMenu::OpenRewards() {
    auto args = std::make_unique<UIWorldMenu_RecordRank_PopupArgs>();
    args->User = UserClient::GetLocal();
    args->Leaderboard = &GetBoard(GetTabGroup().GetActivatedIndex());
    args->IsAboutRewards = true;
    GameUi::Get().OpenPopup(_recordPopupSpawn, std::move(args));
}
