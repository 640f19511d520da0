/*
 * Shows a board's entries as rows and the player's own entry in a separate row. Setup remembers
 * the board by pointer, so it must outlive its display here. Empty entries and those with an
 * invalid score are left out of both places.
 */
#include "ui/menus/ranks/UIRankPanel.h"

#include "framework/LocalizedTextKey.h"
#include "net/services/RankService.h"
#include "records/values/FlexibleNumber.h"
#include "ui/hud/status/UIGame_UserStatus.h"
#include "ui/hud/UIGame.h"
#include "ui/screens/UIManager.h"

#include <algorithm>
#include <iterator>

static bool IsListed(const LeaderboardEntry& entry) { return !entry.IsEmpty() && entry.IsValidScore(); }

// ---- one player

void UIRankPanelSlot::Listen(Subscriptions& on) {
    on += _detailBtn->GetButton().OnClickedEvent.Add([this] {
        if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->GetUserStatus()->OpenUserStatusPopup(GetValue().nickname);
    });
}

void UIRankPanelSlot::UpdateUI() {
    const LeaderboardEntry& entry = GetValue();
    const Picture* medal = GetOuter<UIRankPanel>().GetRankIcon(entry.rank);
    _rankImg->SetEnabled(medal != nullptr);
    _rankImg->SetPicture(medal);
    // A medal replaces the number. Otherwise a player outside the ranks gets the limit with a
    // plus, such as "100+" if MaxEntry were 100.
    _rankTxt->SetText(medal ? "" : entry.IsOutOfRank() ? std::to_string(Leaderboard::MaxEntry) + "+" : std::to_string(entry.rank), false);
    _nicknameTxt->SetText(entry.nickname, false);
    // An index above 0 is passed on with the score, and without one the score is formatted alone.
    _scoreTxt->SetText(entry.highestIndex > 0 ? FlexibleNumber::ToStringFrom(entry.highestIndex, entry.score) : FlexibleNumber::ToStringFrom(entry.score), false);
}

// ---- the board

void UIRankPanel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("rankIcons", _rankIcons);
}

// Ranks count from 1 and icons from 0: with three icons, rank 3 takes index 2, while ranks 0 and 4
// get null.
const Picture* UIRankPanel::GetRankIcon(int32_t rank) const { return rank >= 1 && rank <= std::ssize(_rankIcons) ? _rankIcons[static_cast<size_t>(rank - 1)] : nullptr; }

void UIRankPanel::Setup(const Leaderboard& leaderboard) {
    _leaderboard = &leaderboard;
    Refresh();
    // Only a new Setup goes back to the top. UpdateUI alone doesn't move the list.
    _scroll->ScrollTo(0);
}

void UIRankPanel::UpdateUI() {
    std::vector<LeaderboardEntry> listed;
    std::ranges::copy_if(_leaderboard->GetEntryAll(), std::back_inserter(listed), IsListed);
    // Without an answer nobody knows who is there.
    const bool isKnown = !RankService::HasInstance() || RankService::GetInstance().GetLeaderboards().GetLastFetchTime() != DateTime();
    _emptyGo->SetActive(listed.empty());
    // An empty board reads as a lost connection until a first fetch has succeeded, and as really
    // empty after that.
    _emptyTxt->SetText(isKnown ? "Rank_Empty" : LocalizedTextKey::Common_NetworkDisconnect, true);
    // Counted before the list is moved into the lambda, which keeps it for as long as rows are
    // filled.
    const auto count = static_cast<int>(listed.size());
    _slots->SetRows(count, [listed = std::move(listed)](SceneObject& row, int index) { row.GetComponent<UIRankPanelSlot>()->Setup(listed[static_cast<size_t>(index)]); });
    const LeaderboardEntry& own = _leaderboard->GetUserEntry();
    if (IsListed(own)) _mySlot->Setup(own);
    else _mySlot->GetObject().SetActive(false);
}
