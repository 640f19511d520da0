/*
 * Opens the reward popup with made-up rewards and reads back what its cells show. The cells light
 * up in turn, so the tests let small amounts of time pass and write the state down as a short
 * string. The popup is opened repeatedly, to show that neither cells, nor a running sequence, nor
 * the scroll position of the last time is left over.
 */
#include "tests/ui/GameUiTest.h"

#include "devtools/GallerySamples.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Texts.h"

namespace {

class RewardTest : public GameUiTest {
protected:
    RewardTest() { OpenPage(); }

    static void Open(int64_t count, int64_t amount, std::string title = {}) {
        std::vector<std::shared_ptr<const IReward>> rewards;
        // The amounts count up from the given one, so Open(3, 7) gives 7, 8 and 9. Single digits
        // keep the string from GetShown() readable, one character per cell.
        for (int64_t i = 0; i < count; ++i) rewards.push_back(std::make_shared<SampleReward>("gold", "Gallery_Gold", amount + i));
        GameUi::Get().OpenRewardPopup(std::move(rewards), std::move(title));
    }

    /// The amounts that can be seen, and a dot for each cell whose turn hasn't come.
    std::string GetShown() {
        std::string shown;
        for (const auto& cell : Find("Popups/Reward/Contents/Body/Cells").GetChildren()) {
            // Cells that a shorter list doesn't need are inactive and leave no mark, not even a
            // dot.
            if (!cell->IsActive()) continue;
            shown += cell->GetComponent<CanvasGroup>()->GetAlpha() > 0.0f ? cell->FindPath("Frame/Amount")->GetComponent<Label>()->GetText() : ".";
        }
        return shown;
    }
    std::string GetTitle() { return Get<Label>("Popups/Reward/Contents/Title").GetText(); }
};

}

TEST_F(RewardTest, FlashUpOneAfterTheOther) {
    Open(5, 1);
    engine.RunFor(1.0);
    EXPECT_EQ(GetShown(), "12345");
    EXPECT_EQ(GetTitle(), Texts::Get("Reward"));
    GameUi::Get().ClosePopupAll();

    Open(3, 7, "Gallery_Gold");
    // Two frames are enough for the popup to come and light its first cell, but not the second.
    engine.RunFrame();
    engine.RunFrame();
    // Three characters, although five cells were in use before.
    EXPECT_EQ(GetShown(), "7..") << "nothing of the old ones";
    EXPECT_EQ(GetTitle(), Texts::Get("Gallery_Gold"));
    // More come while these are still being shown.
    Open(4, 1);
    // Read without running a frame: new rewards replace the old ones at once and start from the
    // first cell.
    EXPECT_EQ(GetShown(), "1...");
    engine.RunFor(0.1);
    // If the interrupted sequence ran on beside the new one, more than two cells would be lit by
    // now.
    EXPECT_EQ(GetShown(), "12..") << "only the new ones go on";
    engine.RunFor(1.0);
    EXPECT_EQ(GetShown(), "1234");
}

TEST_F(RewardTest, OpenScrolledUp) {
    Open(60, 1);
    engine.RunFor(0.5);
    auto& list = Get<ScrollView>("Popups/Reward/Contents/Body");
    // The last of the sixty, counted from zero.
    list.ScrollTo(59);
    const float scrolled = Get<RectTransform>("Popups/Reward/Contents/Body/Cells").GetAnchoredPosition().y;
    GameUi::Get().ClosePopupAll();
    Open(60, 1);
    engine.RunFor(0.5);
    // The offset grows as the list is scrolled down. Opened again, it must lie at least 500 units
    // nearer the top than where it was left.
    EXPECT_LT(Get<RectTransform>("Popups/Reward/Contents/Body/Cells").GetAnchoredPosition().y, scrolled - 500.0f);
}

TEST_F(RewardTest, AnItemFillsMoreOfItsFrame) {
    GameUi::Get().OpenRewardPopup({std::make_shared<SampleReward>("gold", "", 1), std::make_shared<SampleReward>("sword", "", 1, 3)});
    engine.RunFor(1.0);
    const SceneObject& cells = Find("Popups/Reward/Contents/Body/Cells");
    // Returns a reference into the open popup, so it must stay open while the icons are compared.
    const auto getIcon = [&](size_t index) -> RectTransform& { return RectTransform::Of(*cells.GetChild(index)->FindPath("Frame/Icon")); };
    const RectTransform& gold = getIcon(0);
    const RectTransform& sword = getIcon(1);
    EXPECT_EQ(gold.GetAnchorMin(), Vec2(0.2f));
    EXPECT_EQ(gold.GetAnchoredPosition(), Vec2(0.0f, 10.0f));
    // The icon begins a tenth of the frame from its edge, where that of the gold begins a fifth
    // from it.
    EXPECT_EQ(sword.GetAnchorMin(), Vec2(0.1f));
    EXPECT_EQ(sword.GetSizeDelta(), Vec2(0.0f));
}
