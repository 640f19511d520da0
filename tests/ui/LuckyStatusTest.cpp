/*
 * Opens the lucky stage popup once for a running stage and once for none, and watches whether it
 * is closed and what the time scale is. While open it slows time to a quarter, and both ways of
 * closing have to end with a scale of 1, or the game would go on slowly.
 */
#include "engine/core/Guid.h"
#include "game/lucky/LuckyStage.h"
#include "game/lucky/UILuckyStageStatus_PopupArgs.h"
#include "stages/stages/StageGenerator.h"
#include "stages/worlds/WorldData.h"
#include "tests/ui/HudTest.h"
#include "ui/popups/UIPopup.h"

TEST_F(HudTest, LuckIsShownWhileItsStageLasts) {
    Instantiate(engine.GetAssets().Require<Prefab>("application"));
    const auto stage = std::dynamic_pointer_cast<LuckyStage>(engine.GetAssets().Require<WorldData>("data/worlds/luck/world").GetStageGenerator().GenerateStage(1));
    stage->Setup(game);
    const auto open = [&](LuckyStage* running) -> UIPopup& {
        auto& popup = *Instantiate(engine.GetAssets().Require<Prefab>("ui/hud/lucky_status"), &Find("Popups/SafeArea")).GetComponent<UIPopup>();
        popup.Initialize(1, Guid{});
        auto args = std::make_unique<UILuckyStageStatus_PopupArgs>();
        // A raw pointer: the shared pointer in the test keeps the stage alive for as long as the
        // popup may use it.
        args->RunningStage = running;
        popup.Open(std::move(args));
        return popup;
    };

    const UIPopup& popup = open(stage.get());
    EXPECT_FALSE(popup.IsClosed());
    EXPECT_EQ(Time::GetScale(), 0.25f);
    (*Stage::OnStageFinishedEvent)(false, *stage);
    EXPECT_TRUE(popup.IsClosed());
    EXPECT_EQ(Time::GetScale(), 1.0f);

    EXPECT_TRUE(open(nullptr).IsClosed()) << "it has waited for its turn for too long";
    EXPECT_EQ(Time::GetScale(), 1.0f);
}
