/*
 * Loads a game into the battle screen, changes the player's levels, skills or nickname, and reads
 * what the screen makes of it. OnGameLoaded ties the screen to the game, and what changes later
 * has to reach the labels by itself. The last tests look at the status popup: what is passed to it
 * for oneself and for others, and what its tree page does with values that the game has no content
 * for.
 */
#include "battle/game/BattleUi.h"
#include "content/ContentProgresses.h"
#include "content/quests/QuestProgresses.h"
#include "engine/ui/Image.h"
#include "game/tree/DeathTree.h"
#include "net/services/AuthServiceClient.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "progression/skills/SkillEquipments.h"
#include "tests/ui/HudTest.h"
#include "ui/hud/quests/UIGame_GuideQuests.h"
#include "ui/hud/status/UIGame_UserStatus.h"
#include "ui/hud/status/UIUserStatus_PopupArgs.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/status/UIUserStatus_Panel.h"
#include "ui/screens/UIManager.h"

/// What the screen tells the player about himself, and what he should do next.
class PlayerStatusTest : public HudTest {
protected:
    static constexpr const char* Guide = "Screen/SafeArea/Guide/GuideQuest";
    // Ends with a slash, unlike Guide, so parts are appended to it directly.
    static constexpr const char* Status = "Screen/SafeArea/UserStatus/Face/";

    static void GainLevels(LevelSystem& level, int count) {
        // Adds just what is missing to the next level, asked anew each round, so every round gains
        // one level.
        for (int i = 0; i < count; ++i) level.AddExp(level.GetExpForLevelUp() - level.GetExp());
    }
    std::string GetGuide(const std::string& part) { return GetText(std::string(Guide) + "/Clear/" + part); }
};

TEST_F(PlayerStatusTest, TheGuideLeadsFromQuestToQuest) {
    BattleUi::Get().OnGameLoaded(game);
    EXPECT_TRUE(GetGuide("Name").starts_with("1. "));
    GainLevels(GetHero().GetLevelSystem(), 1);
    EXPECT_EQ(GetGuide("Progress/Text"), "1/2");
    EXPECT_FLOAT_EQ(Get<Image>(std::string(Guide) + "/Clear/Progress/Fill").GetFill(), 0.5f);
    Tap(std::string(Guide) + "/Clear/Name");
    EXPECT_TRUE(GetGuide("Name").starts_with("1. ")) << "it isn't done yet";

    // Makes three levels in all, but the progress stops at its goal and reads 2/2.
    GainLevels(GetHero().GetLevelSystem(), 2);
    EXPECT_EQ(GetGuide("Progress/Text"), "2/2");
    EXPECT_TRUE(Find(std::string(Guide) + "/Clear/Flash").IsActive());
    // The same tap did nothing at 1/2. Only a finished quest gives way to the next one.
    Tap(std::string(Guide) + "/Clear/Name");
    EXPECT_TRUE(GetGuide("Name").starts_with("2. "));
    EXPECT_EQ(GetGuide("Progress/Text"), "0/1");
    GameUi::Get().ClosePopupAll();

    // A menu takes it along.
    UIGame_GuideQuests& guide = *UIManager::GetLoadedUIFirst<UIGame>()->GetGuideQuests();
    guide.ChangeParent(Find("Popups/SafeArea"));
    // Finishes the second quest while the guide hangs under the popups. GetGuide looks under the
    // screen, so the progress can be read only after ResetParent.
    GetHero().GetSkillEquipments().ToggleAutoCast(true);
    guide.ResetParent();
    EXPECT_EQ(GetGuide("Progress/Text"), "1/1");
    Tap(std::string(Guide) + "/Clear/Name");
    EXPECT_FALSE(Find(Guide).IsActive()) << "that was the last one";
}

TEST_F(PlayerStatusTest, LevelsAndNicknameFollowThePlayer) {
    GetUser().GetAuth().SetNickname("Mara");
    BattleUi::Get().OnGameLoaded(game);
    GainLevels(GetHero().GetLevelSystem(), 3);
    // Hero and tree have level systems of their own, so 3 and 1 also show that the labels aren't
    // mixed up.
    GainLevels(GetUser().GetDeathTree().GetLevelSystem(), 1);
    EXPECT_EQ(GetText(std::string(Status) + "Hero/Text"), "Lv.3");
    EXPECT_EQ(GetText(std::string(Status) + "Tree/Text"), "Lv.1");
    EXPECT_EQ(GetText(std::string(Status) + "Name"), "Mara");
    // The new name is set at once, but the label waits for the server: a failure leaves the old
    // name there, and only a success brings in the new one.
    GetUser().GetAuth().SetNickname("<b>Vey");
    (*AuthServiceClient::OnNicknameSetResponseEvent)(ESetNicknameResult::Fail);
    EXPECT_EQ(GetText(std::string(Status) + "Name"), "Mara");
    (*AuthServiceClient::OnNicknameSetResponseEvent)(ESetNicknameResult::Success);
    EXPECT_EQ(GetText(std::string(Status) + "Name"), "<b>Vey");
}

TEST_F(PlayerStatusTest, OnlyTheStatusOfOthersIsAskedFor) {
    GetUser().GetAuth().SetNickname("Mara");
    BattleUi::Get().OnGameLoaded(game);
    UIGame_UserStatus& status = *UIManager::GetLoadedUIFirst<UIGame>()->GetUserStatus();
    GainLevels(GetHero().GetLevelSystem(), 4);
    // Comes after the game is loaded. From here on popups are recorded with their arguments
    // instead of being opened.
    GameUi::Use(&ui);
    // An empty name and his own both mean the player himself, so those arguments carry his status
    // and no name. For "Vey" there is only the name.
    for (const char* nickname : {"", "Mara", "Vey"}) status.OpenUserStatusPopup(nickname);
    ASSERT_EQ(ui.popups.size(), 3u);
    for (size_t i = 0; i < 3; ++i) {
        const auto& args = dynamic_cast<const UIUserStatus_PopupArgs&>(*ui.popups[i].args);
        EXPECT_EQ(args.Nickname, i < 2 ? "" : "Vey");
        // Stops the test on a mismatch, and the check below skips the popup that has no status.
        ASSERT_EQ(args.UserStatus != nullptr, i < 2);
        if (args.UserStatus) EXPECT_EQ(args.UserStatus->HeroSts.LevelStep, 4);
    }
}

TEST_F(PlayerStatusTest, ProfilesLeaveOutWhatThisGameDoesNotKnow) {
    auto& page = *Instantiate(engine.GetAssets().Require<Prefab>("ui/menus/status/tree_page"), &Find("Popups/SafeArea")).GetComponent<UIUserStatus_DeathTreePanel>();
    const auto image = [&](const char* path) -> Image& { return *page.GetObject().FindPath(path)->GetComponent<Image>(); };
    // Only 0 and 1 have a picture, and of these only 1 has a tier icon. As one page serves all
    // four in turn, 99 also shows that what 1 left behind is cleared.
    for (const int32_t step : {-1, 0, 1, 99}) {
        const auto status = std::make_shared<VT_ShortGameState>();
        status->DeathTreeSts.EvolutionStep = step;
        // Not empty, but with an id that the game doesn't know, so no icon may appear for it.
        status->DeathTreeSts.Fruits[5] = {.IsEmpty = false, .Id = 12345};
        page.Setup(&GetUser(), status, false);
        engine.RunFrame();
        EXPECT_EQ(image("Portrait/Picture").GetPicture() != nullptr, step == 0 || step == 1) << step;
        EXPECT_EQ(image("TierIcon").IsEnabled(), step == 1) << step;
        EXPECT_FALSE(image("Body/1/Icon").IsEnabled());
    }
}
