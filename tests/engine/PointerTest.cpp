/*
 * Drives the interface with presses, moves and releases and checks who gets which events.
 * NotingButton writes the events down together with the changes of state, so the notes give their
 * order, and Take empties them, so a test reads what has happened since the last call. OpenButton
 * lays one button over another for tests of what is hit; OpenList nests a horizontal list in a
 * vertical one for tests of dragging and rolling.
 */
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Inspection.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RowList.h"
#include "engine/ui/ScrollView.h"
#include "tests/support/InterfaceTest.h"

namespace {

/// A button that writes down what happens to it.
class NotingButton : public Button {
public:
    // The note comes before the call to Button, which may change the state: turned round, a press
    // would read "Pressed down".
    void OnPointerDown(const PointerEvent& event) override { Note("down"), Button::OnPointerDown(event); }
    void OnPointerUp(const PointerEvent& event) override { Note("up"), Button::OnPointerUp(event); }
    void OnPointerExit(const PointerEvent& event) override { Note("exit"), Button::OnPointerExit(event); }
    void OnPointerEnter(const PointerEvent& event) override { Note("enter"), Button::OnPointerEnter(event); }
    void OnPointerClick(const PointerEvent& event) override { Note("click"), Button::OnPointerClick(event); }
    void OnStateChanged(EState state) override { Note(std::string(EnumName(state))); }

    std::string Take() { return std::exchange(_notes, ""); }

private:
    void Note(const std::string& note) { _notes += (_notes.empty() ? "" : " ") + note; }

    std::string _notes;
};

class PointerTest : public InterfaceTest {
protected:
    PointerTest() { engine.GetClasses().Add<NotingButton>(); }

    NotingButton& OpenButton() {
        Open(R"({"name": "behind", "NotingButton": {}}, {"name": "button", "RectTransform": {"width": 200, "height": 100}, "NotingButton": {}, "children": [{"name": "icon", "Image": {}}]})");
        return Get<NotingButton>("button");
    }
    /// A list of three rows of 500 in a view of 1000; each has a button, and the middle one a list of its own.
    void OpenList() {
        // Three rows of 500 make a content of 1500, so the outer list can scroll by 1500 - 1000 =
        // 500 at most.
        const std::string button = R"("RectTransform": {"height": 500}, "children": [{"name": "button", "RectTransform": {"width": 300, "height": 100}, "NotingButton": {}}])";
        Open(R"({"name": "list", "RectTransform": {"width": 800, "height": 1000}, "ScrollView": {"content": "rows"}, "children": [
            {"name": "rows", "RectTransform": {"top": 0, "height": 1}, "VerticalLayout": {"fitsHeight": true}, "children": [{"name": "a", )" + button + R"(},
                {"name": "b", "RectTransform": {"height": 500}, "ScrollView": {"content": "wide", "isHorizontal": true, "isVertical": false}, "children": [
                    {"name": "wide", "RectTransform": {"left": 0, "width": 2000}}]},
                {"name": "c", )" + button + "}]}]}");
    }
    // The length serves both directions, as a list here moves along one axis; the sign is lost.
    float GetScroll(std::string_view content) { return glm::length(Get<RectTransform>(content).GetAnchoredPosition()); }
};

}

TEST_F(PointerTest, DownUpAndClickOrExitAlone) {
    NotingButton& button = OpenButton();
    int clicks = 0;
    const Subscription clicked = button.OnClickedEvent.Add([&] { ++clicks; });
    const Vec2 middle = GetMiddle("button");
    const Vec2 outside = middle + Vec2(0.0f, 300.0f);

    Press(middle);
    // Half the button's width is 100, so 90 to the side is still on it and the release counts as a
    // click.
    Release(middle + Vec2(90.0f, 0.0f));
    EXPECT_EQ(button.Take(), "down Pressed up Normal click");
    EXPECT_EQ(clicks, 1);

    Press(middle);
    Move(outside);
    Move(middle);
    Release(middle);
    EXPECT_EQ(button.Take(), "down Pressed exit Normal enter") << "after an exit no up comes";
    Press(middle);
    Release(outside);
    EXPECT_EQ(button.Take(), "down Pressed exit Normal");
    // A press belongs to what it began on: one that began outside tells the button nothing when it
    // is released over it.
    Press(outside);
    EXPECT_TRUE(engine.GetInterface().IsUnderPointer(1));
    Release(middle);
    EXPECT_EQ(button.Take(), "");
    EXPECT_EQ(clicks, 1);
}

TEST_F(PointerTest, ASecondQuickTapNeverHitsWhatHasComeInFrontMeanwhile) {
    NotingButton& button = OpenButton();
    const Vec2 middle = GetMiddle("button");
    const Subscription opened = Get<NotingButton>("behind").OnClickedEvent.Add([&] { button.GetObject().SetActive(true); });
    button.GetObject().SetActive(false);
    const auto tap = [&] {
        Press(middle);
        Release(middle);
        return button.Take().ends_with("click");
    };
    // The first tap hits the button behind, which opens the one in front under the finger. The
    // second comes at once and must not click it; half a second later a tap counts.
    EXPECT_FALSE(tap());
    EXPECT_FALSE(tap());
    engine.RunFor(0.5);
    EXPECT_TRUE(tap());
    EXPECT_TRUE(tap()) << "what was hit itself can be tapped as quickly as one likes";
}

TEST_F(PointerTest, OneThatCanNotBeUsedStillLiesThere) {
    NotingButton& button = OpenButton();
    int clicks = 0;
    const Subscription clicked = button.OnClickedEvent.Add([&] { ++clicks; });

    button.SetUsable(false);
    Tap("button");
    // There is no Pressed or Normal between the events, as the state stays Disabled.
    EXPECT_EQ(button.Take(), "Disabled down up click") << "it is told, but doesn't count as clicked";
    button.SetUsable(true);
    button.Take();
    button.SetEnabled(false);
    Tap("button");
    EXPECT_EQ(button.Take(), "") << "a disabled component gets no events";
    EXPECT_EQ(Get<NotingButton>("behind").Take(), "") << "nor does who lies behind it";

    // A group above it: first frozen, then open.
    button.SetEnabled(true);
    CanvasGroup& group = button.GetObject().AddComponent<CanvasGroup>();
    group.SetUsable(false);
    Tap("button");
    EXPECT_EQ(clicks, 0);
    EXPECT_FALSE(Inspection::Find("button").at(0).isEnabled);
    // Being solid is what makes the frozen group hold back the tap. Without it the tap goes
    // through to the button behind, although the group is still not usable.
    group.SetSolid(false);
    button.Take();
    Tap("button");
    EXPECT_EQ(button.Take(), "");
    EXPECT_EQ(Get<NotingButton>("behind").Take(), "down Pressed up Normal click");
}

TEST_F(PointerTest, ALockEndsWhatIsPressedAndIsBroughtBack) {
    NotingButton& button = OpenButton();
    Press(GetMiddle("button"));
    {
        // Taking the lock ends the press under way at once, so the release inside the block has
        // nobody to go to. The lock lasts until the end of the block.
        const Interface::Lock lock;
        EXPECT_EQ(button.Take(), "down Pressed exit Normal");
        Release(GetMiddle("button"));
        Tap("button");
        EXPECT_EQ(button.Take(), "");
        EXPECT_FALSE(engine.GetInterface().GetObjectsAt(GetMiddle("button")).empty()) << "nor does the world behind it get the tap";
    }
    Tap("button");
    EXPECT_EQ(button.Take(), "down Pressed up Normal click");
}

TEST_F(PointerTest, ADragThatBeginsOnAButtonMovesTheList) {
    OpenList();
    NotingButton& button = Get<NotingButton>("list/rows/a/button");
    const Vec2 start = GetMiddle("list/rows/a/button");
    Press(start);
    // Ten units are too few to begin a drag, so the button stays pressed. Further on the list
    // takes over and the button gets an exit, hence no click on release.
    Move(start - Vec2(0.0f, 10.0f));
    EXPECT_EQ(button.Take(), "down Pressed") << "a finger trembles";
    for (int i = 1; i <= 10; ++i) Move(start - Vec2(0.0f, 20.0f * float(i)));
    EXPECT_EQ(button.Take(), "exit Normal");
    const float dragged = GetScroll("list/rows");
    EXPECT_NEAR(dragged, 200.0f, 30.0f);
    Release(start - Vec2(0.0f, 200.0f));
    EXPECT_EQ(button.Take(), "");

    // It rolls out, and never leaves a gap.
    engine.RunFor(0.1);
    EXPECT_GT(GetScroll("list/rows"), dragged + 20.0f);
    engine.RunFor(3.0);
    // Rolling ends exactly at the limit of 500, where row a, from 0 to 500, is wholly out of view.
    EXPECT_EQ(GetScroll("list/rows"), 500.0f);
    EXPECT_EQ(engine.GetInterface().GetObjectsAt(GetMiddle("list/rows/a")).size(), 0u) << "what is scrolled away isn't hit";

    // A touch stops it.
    Press(start);
    for (int i = 1; i <= 5; ++i) Move(start + Vec2(0.0f, 30.0f * float(i)));
    Release(start + Vec2(0.0f, 150.0f));
    engine.RunFor(0.05);
    Press(start);
    // The press catches the list while it rolls back; from then on it must not move as long as the
    // finger rests.
    const float held = GetScroll("list/rows");
    engine.RunFor(0.5);
    EXPECT_EQ(GetScroll("list/rows"), held);
}

TEST_F(PointerTest, AHorizontalListInAVerticalOneTakesItsOwnDirection) {
    OpenList();
    const Vec2 start = GetMiddle("list/rows/b");
    // The greater part of the way decides which list takes the drag. The finger rests for half a
    // second before it lifts, unlike in the test of rolling out.
    const auto drag = [&](Vec2 way) {
        Press(start);
        for (int i = 1; i <= 5; ++i) Move(start + way * float(i) / 5.0f);
        engine.RunFor(0.5);
        Release(start + way);
    };
    drag({-200.0f, 20.0f});
    EXPECT_GT(GetScroll("list/rows/b/wide"), 100.0f);
    EXPECT_EQ(GetScroll("list/rows"), 0.0f);
    const float before = GetScroll("list/rows/b/wide");
    drag({20.0f, -200.0f});
    EXPECT_EQ(GetScroll("list/rows/b/wide"), before);
    EXPECT_GT(GetScroll("list/rows"), 100.0f);

    // Switched off, it leaves its direction to nobody and stays where it is.
    Get<ScrollView>("list/rows/b").SetEnabled(false);
    // Row b spans 500 to 1000 of the content and start was at 750. The drag of 200 brings that to
    // 950 at most, so start still lies on b.
    drag({200.0f, 0.0f});
    EXPECT_EQ(GetScroll("list/rows/b/wide"), before);

    engine.GetInput().Push({.kind = EInput::Wheel, .position = start, .scroll = {0.0f, 5.0f}});
    engine.RunFor(1.0);
    EXPECT_EQ(GetScroll("list/rows"), 0.0f);
}

TEST_F(PointerTest, ListsBringAChildIntoView) {
    OpenList();
    ScrollView& list = Get<ScrollView>("list");
    // Child 2 would need a scroll of 1000, but 500 is the limit.
    const std::pair<size_t, float> places[] = {{1, 500.0f}, {2, 500.0f}, {0, 0.0f}};
    for (const auto& [child, scroll] : places) {
        list.ScrollTo(child);
        EXPECT_EQ(GetScroll("list/rows"), scroll) << child;
    }
    list.ScrollTo(1);
    // The callback itself takes row a away from the top. The list scrolls back by the 500 of that
    // row, so row b stays where it was on the screen.
    list.RemoveFirst(1, [&] { Find("list/rows/a").SetLastSibling(); });
    EXPECT_EQ(GetScroll("list/rows"), 0.0f) << "the next one is still seen at the top";
    list.ScrollTo(2);
    // The two rows left just fill the view of 1000, so there is nothing to scroll once they are
    // arranged.
    Find("list/rows/c").SetActive(false);
    engine.GetInterface().Arrange();
    EXPECT_EQ(GetScroll("list/rows"), 0.0f) << "a list that has become shorter leaves no gap";
}

TEST_F(PointerTest, LongListsUseTheirRowsAgain) {
    WriteContent("row.json", R"({"class": "Prefab", "name": "row", "RectTransform": {"height": 100}, "Image": {}})");
    Open(R"({"name": "list", "RectTransform": {"width": 800, "height": 450}, "ScrollView": {"content": "rows"}, "children": [
        {"name": "rows", "RectTransform": {"top": 0, "height": 1}, "RowList": {"row": "row", "spacing": 0}, "VerticalLayout": {"fitsHeight": true}}]})");
    RowList& rows = Get<RowList>("list/rows");
    int shown = 0;
    rows.SetRows(1000, [&](SceneObject& row, int index) { ++shown, row.SetTag(std::to_string(index)); });
    engine.RunFrame();
    // A view of 450 touches at most six rows of 100, for instance as 40 + 4 * 100 + 10, so six
    // objects serve all 1000 rows.
    EXPECT_EQ(shown, 6);
    EXPECT_EQ(Get<RectTransform>("list/rows").GetSize().y, 100000.0f);

    Get<RectTransform>("list/rows").SetAnchoredPosition({0.0f, 50020.0f});
    engine.RunFrame();
    EXPECT_EQ(rows.GetObject().GetChildCount(), 6u);
    // The probe is 225 - 220 = 5 below the upper edge of the view, at 50025 in the content, which
    // is row 500.
    const std::vector<SceneObject*> top = engine.GetInterface().GetObjectsAt(GetMiddle("list") - Vec2(0.0f, 220.0f));
    ASSERT_FALSE(top.empty());
    EXPECT_EQ(top.front()->GetTag(), "500");

    Get<ScrollView>("list").ScrollTo(700);
    EXPECT_EQ(GetScroll("list/rows"), 70000.0f) << "also a row that doesn't exist yet";

    rows.SetRows(2, [](SceneObject&, int) {});
    engine.RunFrame();
    EXPECT_EQ(Inspection::Find("0").size() + Inspection::Find("1").size(), 2u);
    EXPECT_TRUE(Inspection::Find("2").empty());
}
