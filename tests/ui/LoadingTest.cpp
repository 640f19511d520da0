/*
 * Runs the loading screen in virtual time, both as the overlay that GameUi starts and finishes and
 * as the title page that follows LoadState. One test overlaps start and finish calls and counts
 * the UILoading screens that are left. The other sets one load state after another, lets the
 * engine run and reads the bar, the rankers and the start button from the scene.
 */
#include "tests/ui/GameUiTest.h"

#include "app/LoadState.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/loading/Loading.h"
#include "ui/loading/UILoading.h"
#include "ui/loading/UITitleLoadingPanel.h"

class LoadingTest : public GameUiTest {
protected:
    static size_t CountScreens() {
        size_t count = 0;
        for (UI* ui : UIManager::GetLoadedUIAll()) count += dynamic_cast<UILoading*>(ui) != nullptr;
        return count;
    }
};

TEST_F(LoadingTest, ThereIsOneScreenAtATime) {
    OpenPage();
    const Task<> first = GameUi::Get().StartLoadingAsync();
    const Task<> second = GameUi::Get().StartLoadingAsync();
    engine.RunFor(1.0);
    EXPECT_FALSE(first.IsRunning() || second.IsRunning());
    EXPECT_EQ(CountScreens(), 1u);

    // One frame lets the old screen begin to leave without being gone, so the next start falls in
    // between.
    const Task<> finishing = GameUi::Get().FinishLoadingAsync();
    engine.RunFrame();
    GameUi::Get().StartLoadingAsync();
    engine.RunFor(1.0);
    EXPECT_FALSE(finishing.IsRunning());
    EXPECT_EQ(CountScreens(), 1u) << "whoever asks while the old one leaves gets another";
    GameUi::Get().FinishLoadingAsync();
    engine.RunFor(1.0);
    EXPECT_EQ(CountScreens(), 0u);
}

TEST_F(LoadingTest, TheTitleFollowsTheStart) {
    *UITitleLoadingPanel::RetrieveRankers = [] { return Models::Rankers{{{.nickname = "Ada"}, {.nickname = "Bo"}}}; };
    OpenPage(R"({"prefab": "app/title", "Loading": {"dontDestroyOnLoad": false}})");
    const UISlicedBar& bar = Get<UISlicedBar>("Title/Screen/Panel/SafeArea/Bar");
    // The value is read after the wait, so each expectation holds for the end of its seconds.
    const auto go = [&](ELoadState state, float seconds) {
        LoadState::Set(state);
        engine.RunFor(seconds);
        return bar.GetValue();
    };
    EXPECT_EQ(go(ELoadState::NetworkConnection, 1.0f), 0.0f) << "it comes with the first level";
    EXPECT_GT(go(ELoadState::AssetLoading, 0.1f), 0.0f);
    EXPECT_FLOAT_EQ(go(ELoadState::DataLoading, 3.0f), 0.9f);
    EXPECT_FLOAT_EQ(go(ELoadState::Authentication, 1.0f), 0.9f) << "it never goes back";
    SceneObject& start = Find("Title/Screen/Panel/SafeArea/Start");
    SceneObject& rankers = Find("Title/Screen/Panel/Scene/Graveyard/Rankers");
    EXPECT_FALSE(rankers.IsActive());
    EXPECT_FLOAT_EQ(go(ELoadState::LoadComplete, 1.5f), 1.0f);
    EXPECT_TRUE(rankers.IsActive());
    // RetrieveRankers hands out two names, so the third figure has nobody to stand for.
    EXPECT_FALSE(rankers.FindChild("Figure3")->IsActive()) << "there are two";
    EXPECT_FALSE(start.IsActive()) << "first they are looked at";
    // The button is still hidden 1.5 seconds after LoadComplete and is there by 2.5.
    engine.RunFor(1.0);
    EXPECT_TRUE(start.IsActive());

    int starts = 0;
    const Subscription started = UITitleLoadingPanel::OnStartEvent->Add([&] { ++starts; });
    Tap("Title/Screen/Panel/SafeArea/Start");
    // The second tap must not raise the event again, so the count stays at 1.
    Tap("Title/Screen/Panel/SafeArea/Start");
    engine.RunFor(2.0);
    EXPECT_EQ(starts, 1);
    EXPECT_EQ(CountScreens(), 0u);
}
