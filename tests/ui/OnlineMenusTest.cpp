/*
 * Fills the mail and ranking menus with made-up server data and compares the texts of their rows.
 * One test covers how the time left is put into words, the other the ranks, scores, own row and
 * reward ranges of a board. Columns are compared as one string, put together from the visible
 * rows.
 */
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "records/values/TimeUtils.h"
#include "tests/ui/GameUiTest.h"
#include "ui/menus/mail/UIPostMenu.h"
#include "ui/menus/ranks/UIWorldMenu_RecordRank.h"

/// What menus make of the server's answers.
class OnlineMenusTest : public GameUiTest {
protected:
    /// The text of this widget in each row that can be seen.
    std::string GetTexts(std::string_view list, std::string_view widget) {
        std::string texts;
        for (const auto& row : Find(list).GetChildren()) {
            // Adds a space after each text, so a score that ends in one itself is followed by two.
            if (row->IsActive()) texts += row->FindPath(widget)->GetComponent<Label>()->GetPlainText() + " ";
        }
        return texts;
    }
};

TEST_F(OnlineMenusTest, AMailSaysHowLongItStays) {
    OpenPage(R"({"prefab": "ui/menus/mail/row"})");
    static constexpr double Hour = 3600.0;
    // Less than an hour, or a time already past, reads as one hour. Otherwise hours are rounded
    // down and left out when zero: 77.99 hours are 3 days and 5.99 hours, so 3 and 5. The clock
    // moves on between setup and reading, so 24.01 keeps the second case from falling below a day.
    const struct {
        double seconds;
        const char* text;
    } cases[] = {{Hour / 3.0, "1시간 남음"}, {24.01 * Hour, "1일 남음"}, {77.99 * Hour, "3일 5시간 남음"}, {-Hour, "1시간 남음"}};
    auto& row = Get<UIPostMenu_PanelItem>("Mail");
    for (const auto& one : cases) {
        row.Setup({.ExpirationTime = TimeUtils::Now().AddSeconds(one.seconds)});
        EXPECT_EQ(Get<Label>("Mail/Expiration").GetText(), one.text);
    }
    row.Setup({.Title = "<b>", .ExpirationTime = TimeUtils::MaxTime});
    EXPECT_EQ(Get<Label>("Mail/Expiration").GetText(), "기한 없음");
    EXPECT_EQ(Get<Label>("Mail/Title").GetPlainText(), "<b>");
}

TEST_F(OnlineMenusTest, ABoardHasMedalsAndThePlayerHimself) {
    OpenPage(R"({"prefab": "ui/menus/ranks/board"}, {"name": "Rewards", "UIWorldMenu_RecordRank_RewardPanel": {"row": "ui/menus/ranks/reward_row"}, "children": [{"prefab": "ui/list"}]})");
    LeaderboardData data;
    // Each step begins one after the end of the one before, giving 1, 2 to 3 and 4 to 10. The 0
    // leaves the end open, from 11 on.
    for (const int32_t endRank : {1, 3, 10, 0}) data.recordReward.rewardSteps.push_back({endRank, {{1, 1}}});
    Leaderboard board(data);
    const std::vector<Models::LeaderboardEntry> entries = {{"A", 1, 10002}, {"B", 0, 8}, {"C", 0, 7}, {"D", 0, 6}, {"E", 0, 0}};
    board.SetEntries(entries);
    board.UpdateRank();
    board.SetUserEntry({{"Me", 0, 3}, -1});
    Get<UIRankPanel>("Board").Setup(board);
    engine.RunFor(0.1);
    // The first three ranks have no text and add just their space. The entry with score 0 gets no
    // row, so 4 is the last.
    EXPECT_EQ(GetTexts("Board/List/Content", "Rank"), "   4 ");
    EXPECT_EQ(GetTexts("Board/List/Content", "Score"), "1만 2  8  7  6  ");
    EXPECT_EQ(Get<Label>("Board/Mine/Rank").GetText(), "300+");
    // A score of 0 hides the player's own row, even with a rank of 5.
    board.SetUserEntry({{"Me", 0, 0}, 5});
    Get<UIRankPanel>("Board").Setup(board);
    EXPECT_FALSE(Find("Board/Mine").IsActive());

    Get<UIWorldMenu_RecordRank_RewardPanel>("Rewards").Setup(board);
    EXPECT_EQ(GetTexts("Rewards/List/Content", "Rank"), "1위 2~3위 4~10위 11위부터 ");
}
