/*
 * Presses, holds and releases a button in virtual time and counts how often it steps. A short tap
 * steps once on release, while a longer hold repeats from half a second on. Around that the tests
 * try what interrupts a hold: leaving the button, a resting group, a reset, hiding, and a price
 * that can't be paid. The fixture's subscriptions count the steps and note exits and releases.
 */
#include "engine/ui/CanvasGroup.h"
#include "tests/support/InterfaceTest.h"
#include "tests/support/Samples.h"
#include "ui/RegisterScreens.h"
#include "ui/RegisterWidgets.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/PointerButton.h"
#include "ui/widgets/UISpendablePointerButtonController.h"

namespace {

class PointerButtonTest : public InterfaceTest {
protected:
    PointerButtonTest() {
        RegisterScreens(engine.GetClasses());
        RegisterWidgets(engine.GetClasses());
        Open(R"({"name": "buy", "PointerButton": {}, "UISpendablePointerButtonController": {"spendableAmountTxt": "cost"},
            "children": [{"name": "cost", "Label": {}, "UITextController": {}}]})");
        button = &Get<PointerButton>("buy");
        step = button->OnPointerClickInRoutineEvent.Add([this] { ++steps; });
        exit = button->OnPointerExitEvent.Add([this] { notes += "exit "; });
        up = button->OnPointerUpEvent.Add([this] { notes += "up "; });
    }

    int Hold(double seconds) {
        // Starts from zero, so each result stands for one hold alone.
        steps = 0;
        const Vec2 place = GetMiddle("buy");
        Press(place);
        // The frame after the release makes up for the one taken off here, so the whole hold lasts
        // the given seconds.
        engine.RunFor(seconds - Engine::VirtualFrame);
        Release(place);
        engine.RunFrame();
        return steps;
    }

    Ref<PointerButton> button;
    int steps = 0;
    std::string notes;
    Subscription step;
    Subscription exit;
    Subscription up;
};

}

TEST_F(PointerButtonTest, AHoldRepeatsItsStep) {
    EXPECT_EQ(Hold(0.05), 1);
    EXPECT_EQ(Hold(0.4), 1);
    // A step every 0.05 seconds from 0.5 to 1.0, both included, makes 11, and the release adds
    // one.
    EXPECT_EQ(Hold(1.0), 12) << "from 0.5 to 1.0, and when it is let go";
    EXPECT_EQ(Hold(0.05), 1);

    steps = 0;
    notes.clear();
    Press(GetMiddle("buy"));
    engine.RunFor(0.6);
    // Leaving ends the hold after the steps at 0.5, 0.55 and 0.6. The release outside adds neither
    // a step nor an "up".
    Move({-50.0f, -50.0f});
    engine.RunFor(1.0);
    Release({-50.0f, -50.0f});
    EXPECT_EQ(steps, 3);
    EXPECT_EQ(notes, "exit ");

    button->SetUsable(false);
    EXPECT_EQ(Hold(1.0), 0);
}

TEST_F(PointerButtonTest, AHoldOutlastsTheLoadOfAStage) {
    auto& group = button->GetObject().AddComponent<CanvasGroup>();
    const auto rest = [&](bool isResting) {
        group.SetUsable(!isResting);
        group.SetSolid(!isResting);
    };
    Press(GetMiddle("buy"));
    engine.RunFor(0.58);
    EXPECT_EQ(steps, 2);
    // The hold only pauses: no steps come during this second, even though the finger moves a
    // little, and they go on afterwards without a new press.
    rest(true);
    Move(GetMiddle("buy") + Vec2(2.0f, 0.0f));
    engine.RunFor(1.0);
    EXPECT_EQ(steps, 2);
    rest(false);
    engine.RunFor(0.2);
    EXPECT_GE(steps, 5);
}

TEST_F(PointerButtonTest, ResettingEndsTheHoldBeforeTheFinger) {
    const Vec2 place = GetMiddle("buy");
    Press(place);
    engine.RunFor(0.6);
    // Stops the repeating at three steps and leaves the button unusable while the finger is down.
    // The release adds no step, and only the frame after it makes the button usable again.
    button->ResetPointer();
    engine.RunFor(0.6);
    EXPECT_FALSE(button->IsUsable());
    Release(place);
    EXPECT_EQ(steps, 3);
    engine.RunFrame();
    EXPECT_TRUE(button->IsUsable());
    EXPECT_EQ(Hold(0.05), 1);

    // Its popup is closed under the finger.
    Press(place);
    engine.RunFor(0.6);
    button->ResetPointer();
    // The button is inactive when the finger lifts, but it must still take a new press once it is
    // back.
    button->GetObject().SetActive(false);
    Release(place);
    button->GetObject().SetActive(true);
    EXPECT_EQ(Hold(0.05), 1);
}

TEST_F(PointerButtonTest, AHiddenOneTakesNoTap) {
    auto& controller = Get<UISpendablePointerButtonController>("buy");
    controller.Hide();
    EXPECT_EQ(Hold(0.05), 0);
    controller.Show();
    EXPECT_EQ(Hold(0.05), 1);
}

TEST_F(PointerButtonTest, TheFirstStepThatCannotBePaidIsTheLast) {
    SampleSpend purse;
    purse.Gain(99);
    auto& controller = Get<UISpendablePointerButtonController>("buy");
    const Label& cost = controller.GetSpendableAmountTxt()->GetLabel();
    controller.SetSpendable(&purse, 100);
    controller.UpdateUI();
    EXPECT_EQ(cost.GetText(), "100 ");
    EXPECT_EQ(cost.GetColor(), (Color{0xFF, 0x34, 0x34, 0xFF}));
    // The purse now holds 300, and the colour follows without another UpdateUI.
    purse.Gain(201);
    EXPECT_EQ(cost.GetColor(), Color());

    int refusals = 0;
    const Subscription buy = button->OnPointerClickInRoutineEvent.Add([&] { refusals += !purse.Spend(100); });
    // Three steps pay 100 each, and the fourth is refused and ends the hold, so neither the
    // remaining time nor the release adds another.
    Hold(2.0);
    EXPECT_EQ(purse.GetAmount(), 0);
    EXPECT_EQ(steps, 4);
    EXPECT_EQ(refusals, 1);
    // A new press may try again, and is refused once more.
    Hold(0.05);
    EXPECT_EQ(refusals, 2);
}
