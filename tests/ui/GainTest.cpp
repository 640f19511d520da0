/*
 * Checks two small animations: icons that fly from a widget to the counter where they are kept,
 * and a price that shakes when a purchase is refused. Each test builds a page from JSON and then
 * samples positions frame by frame, because at the end of the motion everything is back at rest
 * and would show nothing.
 */
#include "tests/ui/GameUiTest.h"

#include "tests/support/Samples.h"
#include "engine/render/Pictures.h"
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "ui/gains/UIGainGenerator.h"
#include "ui/widgets/PointerButton.h"
#include "ui/widgets/UISpendablePointerButtonController.h"

class GainTest : public GameUiTest {};

TEST_F(GainTest, FlyToWhereTheyAreKept) {
    OpenPage(R"({"prefab": "ui/gains"}, {"name": "Chest", "RectTransform": {"left": 0, "bottom": 0, "width": 100, "height": 100}},
        {"name": "Counter", "RectTransform": {"right": 0, "top": 0, "width": 100, "height": 100}})");
    UIGainGenerator& gains = *UIManager::GainGenerator();
    gains.FlyFromWidget(Get<RectTransform>("Chest"), {.Icon = Pictures::Get("art/icons/gold"), .Kept = &Get<RectTransform>("Counter"), .Count = 3});
    const auto countFlying = [&] {
        int flying = 0;
        for (const auto& piece : Find("Gains").GetChildren()) flying += piece->IsActive();
        return flying;
    };
    // The pieces are counted by their active objects; those that have landed stay as inactive
    // children.
    engine.RunFrame();
    EXPECT_EQ(countFlying(), 3);
    float nearest = 10000.0f;
    bool hasHopped = false;
    // Each round measures before it runs a frame. The closest distance and the counter's growth
    // are collected over the whole flight, as both last only a few frames.
    for (int frame = 0; frame < 120; ++frame) {
        const Vec3 goal = Find("Counter").GetTransform().GetPosition();
        for (const auto& piece : Find("Gains").GetChildren()) nearest = std::min(nearest, glm::distance(piece->GetTransform().GetPosition(), goal));
        hasHopped = hasHopped || Find("Counter").GetTransform().GetLocalScale().x > 1.05f;
        engine.RunFrame();
    }
    EXPECT_LT(nearest, 250.0f);
    EXPECT_TRUE(hasHopped);
    EXPECT_EQ(countFlying(), 0);
    // The three pieces are at rest now, so another flight takes from them and the number of
    // children stays at 3.
    gains.FlyFromWidget(Get<RectTransform>("Chest"), {.Kept = &Get<RectTransform>("Counter")});
    EXPECT_EQ(Find("Gains").GetChildCount(), 3u) << "they are used again";
}

TEST_F(GainTest, ARefusedPurchaseShakesItsPriceOnce) {
    OpenPage(R"({"prefab": "ui/cost_button", "name": "Buy"})");
    SampleSpend gold;
    gold.Gain(10);
    auto& button = Get<UISpendablePointerButtonController>("Buy");
    button.SetSpendable(&gold, 5);
    // A shop that listens earlier than the button itself, and one that does so later.
    const auto buy = [&] { gold.Spend(5); };
    const SceneObject& price = Find("Buy/Face/Cost");
    // Looks on for 40 frames without stopping at the first movement, so that the shake is over
    // when it returns and a second call can show that it came only once.
    const auto hasShaken = [&] {
        bool hasMoved = false;
        for (int frame = 0; frame < 40; ++frame) {
            hasMoved = hasMoved || std::abs(RectTransform::Of(price).GetAnchoredPosition().x) > 0.5f;
            engine.RunFrame();
        }
        return hasMoved;
    };
    for (const bool isEarlier : {false, true}) {
        // Switched off while the shop subscribes and on again afterwards, the button hears a click
        // after the shop instead of before it.
        if (isEarlier) button.SetEnabled(false);
        const Subscription shop = button.GetPointerButton()->OnPointerClickInRoutineEvent.Add(buy);
        button.SetEnabled(true);
        // Fills up to 10 in both rounds: nothing is added in the first, 10 in the second.
        gold.Gain(10 - gold.GetAmount());
        Tap("Buy");
        // With the earlier shop the gold is already 0 when the button hears this tap. It was paid
        // all the same, so the price mustn't shake.
        Tap("Buy");
        EXPECT_EQ(gold.GetAmount(), 0);
        EXPECT_FALSE(hasShaken()) << "the last of it was enough";
        Tap("Buy");
        EXPECT_TRUE(hasShaken());
        EXPECT_FALSE(hasShaken()) << "once";
    }
}
