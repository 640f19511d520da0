/*
 * Runs scripts of text commands through a Driver against small levels and compares the answers.
 * The fixture registers the classes, opens the game's assets, adds its own level and loads it, so
 * each test begins with a Box, a button that hides it and two things called Bone. Play tells
 * whether the whole script succeeded, and what was answered. Each call builds a new Driver, but
 * engine and level are the fixture's, so what one script changes is still changed for the next.
 */
#include "engine/animation/Tweens.h"
#include "engine/assets/Levels.h"
#include "engine/input/Input.h"
#include "engine/render/Window.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/addressables/AddressablesManager.h"
#include "startup/driver/Driver.h"
#include "startup/driver/StateValue.h"
#include "startup/RegisterAll.h"
#include "tests/support/EngineTest.h"

#include <sstream>

/// A level with one button that hides a box, and two more things that are called alike.
class DriverTest : public EngineTest {
protected:
    DriverTest() {
        RegisterAll(engine.GetClasses());
        engine.GetAssets().Open(Assets::FindFolder());
        WriteContent("one_button.json", R"({"class": "Level", "name": "level", "children": [{"prefab": "ui/canvas", "name": "Screen", "children": [
            {"name": "Box", "RectTransform": {"top": 100, "width": 200, "height": 200}, "Image": {}},
            {"prefab": "ui/button", "name": "Open", "Face/Text/Label": {"text": "Open"}, "Button": {"onClicked": [{"target": "Box", "action": "Hide"}]}},
            {"name": "Rows", "RectTransform": {"bottom": 0, "height": 100}, "children": [
                {"name": "Bone", "RectTransform": {"left": 0, "width": 90}, "Image": {}}, {"name": "Bone", "RectTransform": {"right": 0, "width": 90}, "Image": {}}]}]}]})");
        OpenContent();
        AddressablesManager::LoadEntryLevel("one_button");
        engine.RunFor(0.1);
    }

    std::pair<bool, std::string> Play(const std::string& script) {
        // The last function answers the state command. It knows a single path, box.lid, and has
        // nothing for any other.
        Driver driver(engine, window, [] {}, [](std::string_view path) { return path == "box.lid" ? std::optional<std::string>("open") : std::nullopt; });
        std::istringstream input(script);
        std::ostringstream output;
        const bool isSuccess = driver.Run(input, output);
        return {isSuccess, output.str()};
    }

    Window window{"", 540, 960, Window::EKind::Offscreen};
};

TEST_F(DriverTest, PlaysALevelWithOneButton) {
    const std::string shot = (GetFolder() / "shot.png").string();
    const auto [isSuccess, answers] = Play("# a comment\nwait Box\ntap Open\nstate box.lid\nshot " + shot + "\ndump\n");
    EXPECT_TRUE(isSuccess);
    // The comment line gets no answer. Then come ok for wait, ok for tap, the value and ok for
    // state, ok for shot, and the lines of the dump.
    EXPECT_TRUE(answers.starts_with("ok\nok\nopen\nok\nok\nScreen 0,0 540x960\n")) << answers;
    // The tap has run the button's Hide, and a dump leaves out what is hidden.
    EXPECT_EQ(answers.find("Box"), std::string::npos);
    EXPECT_TRUE(std::filesystem::exists(shot));
    // Things with the same name are told apart by their index under the parent. Finding nothing is
    // no failure for find, unlike for tap.
    EXPECT_EQ(Play("find Bone\nfind Nothing").second, "Screen/Rows/0\nScreen/Rows/1\nok\nok\n");
}

TEST_F(DriverTest, WaitsUntilAFadeIsOver) {
    WriteContent("fading.json", R"({"class": "Level", "name": "fading", "children": [{"prefab": "ui/canvas", "name": "Loading", "Canvas": {"order": 5}, "children": [
        {"name": "Night", "Image": {"picture": "art/ui/white"}, "CanvasGroup": {}}]}]})");
    OpenContent();
    // Additive keeps the first level loaded, with Box and Open now lying under Night.
    Levels::Get().Load("fading", ELevelMode::Additive);
    engine.RunFrame();
    // With 0 seconds the thing has to be in sight already.
    EXPECT_TRUE(Play("wait Night 0").first);
    // Box is still loaded and shown, but what lies covered doesn't count as in sight.
    EXPECT_FALSE(Play("wait Box 0.5").first);
    Tweens::To(*Scene::Get().FindLevel("fading")->GetRoots().front()->GetComponentBelow<CanvasGroup>(), &CanvasGroup::GetAlpha, &CanvasGroup::SetAlpha, 0.0f, 1.0f);
    // Without a number, wait is patient enough for the fade of one second.
    EXPECT_TRUE(Play("wait Box\ntap Open").first);
    // Had Night taken the tap, Box would still be there and this wait would succeed.
    EXPECT_FALSE(Play("wait Box 0").first) << "the tap wasn't swallowed";
}

TEST_F(DriverTest, TheProgramLosesAndGainsItsFocus) {
    std::vector<EInput> heard;
    const Subscription listening = engine.GetInput().GetEvent().Add([&](InputEvent& event) { heard.push_back(event.kind); });
    EXPECT_TRUE(Play("focus lost\nfocus gained").first);
    // The extra parentheses keep the comma between the braces from splitting the macro's
    // arguments.
    EXPECT_EQ(heard, (std::vector{EInput::FocusLost, EInput::FocusGained}));
    EXPECT_FALSE(Play("focus").first);
}

// A script stops at its first failing command: the dumps behind it leave no trace, while commands
// before it keep their ok. A name that two things share has to be narrowed by a part of the path,
// as Rows/1 does.
TEST_F(DriverTest, EndsWithTheFirstFailureAndSaysWhy) {
    const std::pair<const char*, const char*> cases[] = {
        {"tap Nothing\ndump", "failed: there is no \"Nothing\" in sight\n"},
        {"tap Bone\ndump", "failed: \"Bone\" could be any of\n  Screen/Rows/0\n  Screen/Rows/1\n"},
        {"tap Rows/1\nfly\ndump", "ok\nfailed: there is no command \"fly\"\n"},
        {"step soon", "failed: SECONDS is missing\n"},
        {"wait Godot 0.5", "failed: \"Godot\" didn't appear within 0.5 s\n"},
        {"key Any", "failed: there is no key \"Any\"\n"},
        {"shot /nowhere/at/all.png", "failed: \"/nowhere/at/all.png\" can't be written\n"},
    };
    for (const auto& [script, answer] : cases) {
        const auto [isSuccess, answers] = Play(script);
        EXPECT_FALSE(isSuccess);
        EXPECT_EQ(answers, answer);
    }
}

// An entry of the items can be named by its number or by the path of its asset: the guid of
// data/sword begins with 00000007, which leads to item 7 and level 3. A path that ends at a group
// gives JSON. An unknown member, a step beyond a plain value and an absent entry give nothing, not
// a default.
TEST_F(DriverTest, ReadsTheStateByItsNames) {
    WriteContent("data/sword.json", R"({"guid": "00000007-0000-0000-0000-000000000000"})");
    OpenContent();
    NewModels::VT_GameState state;
    state.hero.level.step = 12;
    state.inventory.items[7].level = 3;
    state.gameSettings.language = "ko";
    const std::pair<const char*, std::optional<std::string>> cases[] = {
        {"hero.level.step", "12"}, {"inventory.items.7.level", "3"}, {"inventory.items.data/sword.level", "3"}, {"gameSettings.language", "ko"},
        {"hero.level", R"({"step":12,"exp":0})"}, {"hero.luck", std::nullopt}, {"hero.level.step.more", std::nullopt}, {"inventory.items.8", std::nullopt}};
    for (const auto& [path, value] : cases) EXPECT_EQ(FindStateValue(state, path), value) << path;
}
