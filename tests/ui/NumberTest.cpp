/*
 * Shows floating numbers through GameUi and collects the texts of those active in the scene. They
 * are roots of its levels and not part of the page, so the fixture walks through all levels. The
 * tests check how numbers are written, how many may be there at once, and the global switch.
 */
#include "tests/ui/GameUiTest.h"

#include "engine/render/WorldText.h"
#include "ui/numbers/UIFloatingPopup.h"
#include "ui/numbers/UIFloatingPopupGenerator.h"

namespace {

class NumberTest : public GameUiTest {
protected:
    NumberTest() { OpenPage(R"({"prefab": "ui/numbers"})"); }

    /// What is over the battle now, its texts one after the other.
    static std::vector<std::string> GetShown() {
        std::vector<std::string> shown;
        for (const auto& level : Scene::Get().GetLevels()) {
            for (const auto& root : level->GetRoots()) {
                if (!root->IsActive() || !root->GetComponent<UIFloatingPopup>()) continue;
                std::string text;
                // The bar closes each part, so "1만 2345 |X2.5|" is a number and a multiplier in
                // two texts.
                for (const WorldText* part : root->GetComponentsBelow<WorldText>()) text += part->GetText() + "|";
                shown.push_back(text);
            }
        }
        return shown;
    }
};

}

TEST_F(NumberTest, SayWhatHappenedAndGo) {
    using enum GameUi::EFloatingPopup;
    GameUi::Get().ShowFloatingPopup(Damage, {1.0f, 2.0f, 0.0f}, 123456789, 1.0);
    GameUi::Get().ShowFloatingPopup(CriticalDamage, Vec3(0.0f), 12345, 2.5);
    GameUi::Get().ShowFloatingPopup(Heal, Vec3(0.0f), 7, 1.0);
    engine.RunFor(0.3);
    // At most two groups of four digits are written: 123456789 loses its 6789, while 12345 keeps
    // all.
    EXPECT_EQ(GetShown(), (std::vector<std::string>{"1억 2345만|", "1만 2345 |X2.5|", "7 |"}));
    engine.RunFor(1.5);
    EXPECT_TRUE(GetShown().empty());
}

TEST_F(NumberTest, NoMoreThanCanBeRead) {
    const auto hit = [](int times, float distance) {
        for (int i = 0; i < times; ++i) GameUi::Get().ShowFloatingPopup(GameUi::EFloatingPopup::Damage, {distance * float(i), 0.0f, 0.0f}, i, 1.0);
    };
    // Number i stands at x = 2i, so no two share a place and only the overall limit of 20 counts.
    hit(30, 2.0f);
    engine.RunFor(0.3);
    EXPECT_EQ(GetShown().size(), 20u) << "at a beat";
    engine.RunFor(1.5);
    // All ten are at the same place, where the limit is 5.
    hit(10, 0.0f);
    engine.RunFor(0.3);
    EXPECT_EQ(GetShown().size(), 5u) << "one above the other";
    engine.RunFor(1.5);

    UIFloatingPopupGenerator::SetGlobalEnabled(false);
    hit(3, 0.0f);
    // What came while it was off is dropped and not kept for later. The switch is global, so
    // leaving it off would reach into other tests.
    UIFloatingPopupGenerator::SetGlobalEnabled(true);
    engine.RunFor(0.3);
    EXPECT_TRUE(GetShown().empty());
}
