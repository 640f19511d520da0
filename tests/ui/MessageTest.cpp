/*
 * Sends messages through GameUi, lets virtual time run and reads the labels under Toasts, where
 * the newest comes first. A message first waits and is shown only once the engine runs, unless it
 * is forced. The tests cover how many wait and how many are shown, how long they stay, how equal
 * ones merge, and what clearing, switching off and popups do to them.
 */
#include "tests/ui/GameUiTest.h"

#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Texts.h"
#include "ui/messages/UIMessage.h"
#include "ui/messages/UIMessageGenerator.h"

namespace {

class MessageTest : public GameUiTest {
protected:
    MessageTest() { OpenPage(); }

    std::vector<std::string> GetShown() {
        std::vector<std::string> texts;
        for (const auto& toast : Find("Toasts").GetChildren()) texts.push_back(toast->GetComponentBelow<Label>()->GetText());
        return texts;
    }
    void Show(int count) {
        // With false the text is shown as it is, and with true it is a key to look up.
        for (int i = 0; i < count; ++i) GameUi::Get().ShowMessage({std::to_string(i), false});
    }
};

}

TEST_F(MessageTest, FourAtATimeAndGoneByThemselves) {
    Show(25);
    EXPECT_TRUE(GetShown().empty());
    engine.RunFor(0.3);
    // Of 0 to 24 the first twenty are kept and 20 to 24 are dropped, so 19 is the newest and 16
    // the fourth.
    EXPECT_EQ(GetShown(), (std::vector<std::string>{"19", "18", "17", "16"})) << "twenty wait, and the newest are shown";
    GameUi::Get().ShowMessage({"more", false});
    engine.RunFor(0.15);
    // The new one takes the top place and pushes out 16, as four is the limit.
    EXPECT_EQ(GetShown(), (std::vector<std::string>{"more", "19", "18", "17"}));
    engine.RunFor(2.0);
    EXPECT_TRUE(GetShown().empty());

    GameUi::Get().ShowMessage({"Gallery_Refusal", true, {}});
    GameUi::Get().ShowMessage({"", true});
    engine.RunFor(0.15);
    EXPECT_EQ(GetShown(), std::vector{Texts::Get("Gallery_Refusal")}) << "one without a text would show an earlier one";
}

TEST_F(MessageTest, WaitWhileSwitchedOff) {
    UIMessageGenerator& generator = *UIManager::MessageGenerator();
    generator.Deactivate();
    Show(25);
    engine.RunFor(1.0);
    EXPECT_TRUE(GetShown().empty());
    // Goes past both the queue and the switch, while the 25 from before go on waiting.
    GameUi::Get().ForceShowMessageImmediately({"now", false});
    engine.RunFor(0.1);
    EXPECT_EQ(GetShown(), std::vector<std::string>{"now"});
    generator.Activate();
    engine.RunFor(0.1);
    EXPECT_EQ(GetShown().front(), "19");

    Show(3);
    // Drops only what waits. Without it "2" would come to the front, but those already shown stay.
    GameUi::Get().ClearMessages(false);
    engine.RunFor(0.2);
    EXPECT_EQ(GetShown().front(), "19");
    // Takes the shown ones too, and at once, with no frame in between.
    GameUi::Get().ClearMessages(true);
    EXPECT_TRUE(GetShown().empty());
}

TEST_F(MessageTest, EqualOnesCountUpAndStayLonger) {
    const auto refuse = [] { GameUi::Get().ShowMessage({"no", false}); };
    refuse();
    refuse();
    engine.RunFor(1.2);
    // The third one renews the stay: 2.2 seconds after the first it is still there, while a single
    // message is gone by then.
    refuse();
    GameUi::Get().ShowMessage({"other", false});
    engine.RunFor(1.0);
    EXPECT_EQ(GetShown(), (std::vector<std::string>{"other", "no"}));
    EXPECT_EQ(Find("Toasts").GetChild(1)->FindPath("Strip/Count")->GetComponent<Label>()->GetText(), "×3");
    engine.RunFor(1.0);
    EXPECT_TRUE(GetShown().empty());
}

TEST_F(MessageTest, OfStepsOnlyTheLatestIsThere) {
    const auto tell = [&](const char* step) { GameUi::Get().ShowMessage({"Message_World_StageStep", true, {{"Step", step}}}, GetSpawn("ui/hud/messages/step")); };
    const auto expectOnly = [&](const char* step) {
        engine.RunFor(0.3);
        // An assertion in a lambda leaves only the lambda, but it does keep front() from being
        // called on an empty vector.
        ASSERT_EQ(GetShown().size(), 1u);
        EXPECT_NE(GetShown().front().find(step), std::string::npos) << GetShown().front();
    };
    tell("1");
    tell("2");
    expectOnly("2");
    // Here the earlier step is already on screen and has to go, while above it was still waiting.
    tell("3");
    expectOnly("3");
}

TEST_F(MessageTest, MakeWayForPopups) {
    GameUi::Get().ShowMessage({"won", false}, GetSpawn("ui/hud/messages/clear"));
    GameUi::Get().ShowMessage({"saved", false});
    engine.RunFor(0.4);
    EXPECT_EQ(GetShown(), (std::vector<std::string>{"saved", "won"}));
    SceneObject& toast = *Find("Toasts").GetChild(0);
    // As those are that lead to a menu.
    toast.FindPath("Strip/Back")->GetComponent<Image>()->SetSolid(true);
    const auto isHit = [&] {
        const std::vector<SceneObject*> hit = Interface::Get().GetObjectsAt(Interface::Get().GetPixels(RectTransform::Of(toast)).GetCenter());
        // The first object is the topmost one, so the toast counts as hit only if nothing lies
        // over it.
        return !hit.empty() && hit.front()->IsBelow(toast);
    };
    EXPECT_TRUE(isHit());
    // The popup removes "won", which has its own prefab, but "saved" stays visible and merely
    // stops taking the pointer.
    GameUi::Get().OpenPopup(GetSpawn("ui/menu"), nullptr);
    engine.RunFor(0.3);
    EXPECT_EQ(GetShown(), std::vector<std::string>{"saved"});
    EXPECT_FALSE(isHit()) << "it was meant for the menu";
}
