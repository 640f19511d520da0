/*
 * Checks layout and drawing of the interface end to end: scene fragments written as JSON are
 * opened, arranged, and the resulting pixel rectangles are compared with numbers worked out by
 * hand. Those numbers rest on a screen of 1080 by 1920, with rectangles measured from the upper
 * left corner, while y in fields and transforms grows upwards. GetArea() arranges before it reads,
 * so a test may change something and look at once. The later tests count draw calls to see what is
 * drawn again, and compare screenshots of the interface's own drawing with one built from nothing.
 */
#include "engine/animation/Tweens.h"
#include "engine/render/DrawList.h"
#include "engine/scene/CopyPlan.h"
#include "engine/render/Window.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasDrawing.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "tests/support/InterfaceTest.h"

#include <fstream>
#include <random>

namespace {

/// Counts how often it is drawn.
class Sample : public Graphic {
public:
    Sample() : Graphic(false) {}
    // Puts nothing into the list, so a test learns that drawing was asked for without looking at
    // pixels.
    void Draw(DrawList&, const Affine&, const Rect&) override { ++draws; }

    int draws = 0;
};

/// Remembers how wide it was when it was made.
class Bar : public Component {
public:
    // Reads the size once and never again, so a layout that came only after this hook would leave
    // a wrong number behind.
    void OnCreate() override { startWidth = RectTransform::Of(GetObject()).GetSize().x; }
    float startWidth = 0.0f;
};

class LayoutTest : public InterfaceTest {
protected:
    // The scenes name these two classes as keys, "Bar" and "Sample", so they have to be known
    // before a test opens one.
    LayoutTest() {
        engine.GetClasses().Add<Bar>();
        engine.GetClasses().Add<Sample>();
    }

    /// From the upper left corner of the screen.
    Rect GetArea(std::string_view path) {
        // Changes made since the last frame are settled first; without this the rectangle could be
        // the one from before them.
        engine.GetInterface().Arrange();
        return engine.GetInterface().GetPixels(Get<RectTransform>(path));
    }
};

}

TEST_F(LayoutTest, FilesSayHowFarEdgesAreAndHowLongTheyAre) {
    // Sides without a field reach to the anchors, which span the parent by default. Distances
    // count inwards: "right" 24 with "width" 96 begins at 1080 - 24 - 96 = 960. A size without a
    // side is centred, and y lifts it: (1920 - 800) / 2 - 40 = 520. Anchors from 0.1 to 0.9 span
    // 108 to 972, hence 864 wide; those from 0.5 to 1 take the upper half, 960 high, of which
    // "top" leaves 900. The last one stands on the lower edge by its pivot: 1920 - 40 = 1880.
    const struct { const char* fields; Rect area; } cases[] = {
        {"", {{0, 0}, {1080, 1920}}},
        {R"("left": 24)", {{24, 0}, {1056, 1920}}},
        {R"("top": 24, "height": 120)", {{0, 24}, {1080, 120}}},
        {R"("left": 10, "right": 30, "top": 5, "bottom": 15)", {{10, 5}, {1040, 1900}}},
        {R"("right": 24, "bottom": 24, "width": 96, "height": 80)", {{960, 1816}, {96, 80}}},
        {R"("y": 40, "width": 600, "height": 800)", {{240, 520}, {600, 800}}},
        {R"("anchorMin": [0.1, 0.5], "anchorMax": [0.9, 1], "top": 60)", {{108, 60}, {864, 900}}},
        {R"("anchorMin": [0.5, 0], "anchorMax": [0.5, 0], "width": 100, "height": 40, "pivot": [0.5, 0])", {{490, 1880}, {100, 40}}},
    };
    std::string children;
    for (size_t i = 0; i < std::size(cases); ++i) {
        // Every case becomes a child of one canvas, named c0, c1 and so on, with a comma before
        // all but the first to keep the JSON valid.
        children += std::string(i ? "," : "") + R"({"name": "c)" + std::to_string(i) + R"(", "RectTransform": {)" + cases[i].fields + "}}";
    }
    Open(children);
    for (size_t i = 0; i < std::size(cases); ++i) {
        const Rect area = GetArea("c" + std::to_string(i));
        // Position and size are judged together: the two distances add up, so neither can hide an
        // error of the other. The tolerance is for anchors such as 0.1, which floats do not hold
        // exactly.
        EXPECT_NEAR(glm::distance(area.position, cases[i].area.position) + glm::distance(area.size, cases[i].area.size), 0.0f, 0.01f)
            << cases[i].fields << ": " << area.position.x << ", " << area.position.y << ", " << area.size.x << ", " << area.size.y;
    }
}

TEST_F(LayoutTest, SizesAreThereBeforeTheFirstHook) {
    // The bar depends on a parent that is stretched itself: 1080 - 40 - 40 = 1000 for the panel,
    // less 100 on the left makes 900.
    Open(R"({"name": "panel", "RectTransform": {"left": 40, "right": 40}, "children": [{"name": "bar", "RectTransform": {"left": 100}, "Bar": {}}]})");
    EXPECT_EQ(Get<Bar>("panel/bar").startWidth, 900.0f);
}

TEST_F(LayoutTest, APrefabIsChangedInOneRespect) {
    // The prefab fixes right and width. A new width keeps the right edge, so "wider" begins at
    // 1080 - 24 - 300 = 756. A new left takes the place of right instead of stretching between the
    // two, so "left" stays 200 wide.
    WriteContent("corner.json", R"({"class": "Prefab", "RectTransform": {"right": 24, "width": 200, "top": 10, "height": 50}})");
    Open(R"({"prefab": "corner", "name": "wider", "RectTransform": {"width": 300}}, {"prefab": "corner", "name": "left", "RectTransform": {"left": 8}})");
    EXPECT_EQ(GetArea("wider"), (Rect{{756, 10}, {300, 50}}));
    EXPECT_EQ(GetArea("left"), (Rect{{8, 10}, {200, 50}}));
}

TEST_F(LayoutTest, WhoeverMovesTheTransformMovesTheRectangle) {
    Open(R"({"name": "panel", "RectTransform": {"width": 400, "height": 400}, "children": [
        {"name": "corner", "RectTransform": {"right": 0, "top": 0, "width": 100, "height": 100}}]}, {"name": "other", "RectTransform": {"left": 0, "width": 200}})");
    RectTransform& corner = Get<RectTransform>("panel/corner");
    // The tween knows only the transform, not the rectangle; the anchored position has to follow
    // from what it writes.
    Tweens::Move(corner.GetObject(), corner.GetTransform().GetLocalPosition() + Vec3(-50.0f, 0.0f, 0.0f), 0.1f);
    // Longer than the tween's 0.1 seconds, so the exact end value can be compared.
    engine.RunFor(0.2);
    EXPECT_EQ(corner.GetAnchoredPosition(), Vec2(-50.0f, 0.0f));
    // The panel is centred, so at 600 wide its right edge lies at 540 + 300 = 840. The corner ends
    // 50 before it and is 100 wide, which puts it at 690.
    Get<RectTransform>("panel").SetSize({600.0f, 400.0f});
    EXPECT_EQ(GetArea("panel/corner"), (Rect{{690, 760}, {100, 100}})) << "it still holds on to the right edge";

    // To another parent: with its place on the screen, or with its place in the parent.
    const Vec3 place = corner.GetTransform().GetPosition();
    // The parent is now 200 wide and hugs the left of the screen, so the anchored position has to
    // change for the place on the screen to stay.
    corner.GetObject().SetParent(&Find("other"), EPose::KeepWorld);
    EXPECT_EQ(corner.GetTransform().GetPosition(), place);
    EXPECT_EQ(GetArea("other/corner"), (Rect{{690, 760}, {100, 100}}));
    // Counted from the right edge of "other" at first. KeepLocal carries the -10 over to the
    // panel, where it gives 840 - 10 - 100 = 730.
    corner.SetAnchoredPosition({-10.0f, 0.0f});
    corner.GetObject().SetParent(&Find("panel"), EPose::KeepLocal);
    EXPECT_EQ(GetArea("panel/corner"), (Rect{{730, 760}, {100, 100}}));
}

TEST_F(LayoutTest, GroupsPlaceAndFitWhatTheyHold) {
    // Inside the padding 460 remain. The row is as high as its text, 40, since "small" has only
    // 30. A cell width of 0 shares out the space: (460 - 3 * 20) / 4 = 100. Five cells in four
    // columns make two rows, 60 + 20 + 60 = 140 high.
    Open(R"({"name": "list", "RectTransform": {"left": 0, "top": 0, "width": 500, "height": 10}, "VerticalLayout": {"padding": 20, "spacing": 10, "fitsHeight": true}, "children": [
        {"name": "head", "RectTransform": {"height": 40}},
        {"name": "hidden", "active": false, "RectTransform": {"height": 1000}},
        {"name": "row", "HorizontalLayout": {"fitsHeight": true, "fillsHeight": false, "align": "Right"}, "children": [
            {"name": "small", "RectTransform": {"width": 50, "height": 30}},
            {"name": "text", "RectTransform": {"width": 100}, "Label": {"text": "one", "size": 40, "lineHeight": 1, "fitsWidth": true, "fitsHeight": true}}]},
        {"name": "grid", "GridLayout": {"columns": 4, "cell": [0, 60], "spacing": 20, "fitsHeight": true}, "children": [
            {"name": "a", "Image": {}}, {"name": "b", "Image": {}}, {"name": "c", "Image": {}}, {"name": "d", "Image": {}}, {"name": "e", "Image": {}}]}]})");
    // Padding above and below, head, spacing, row, spacing, grid. The hidden child counts neither
    // with its height nor with a spacing.
    EXPECT_EQ(GetArea("list"), (Rect{{0, 0}, {500, 40 + 40 + 10 + 40 + 10 + 140}}));
    EXPECT_EQ(GetArea("list/head"), (Rect{{20, 20}, {460, 40}}));
    EXPECT_EQ(GetArea("list/row/text").GetMax().x, 480.0f);
    // The fifth cell opens the second row: the grid begins at 20 + 40 + 10 + 40 + 10 = 120, and 60
    // + 20 further down is 200.
    EXPECT_EQ(GetArea("list/grid/e"), (Rect{{20, 200}, {100, 60}}));

    // At once on request, however deep the change is.
    Get<Label>("list/row/text").SetText("one\ntwo");
    Find("list/hidden").SetActive(true);
    engine.GetInterface().Arrange();
    // The text grew to two lines of 40 two levels further down, and the shown child adds 1000 and
    // a spacing of its own.
    EXPECT_EQ(Get<RectTransform>("list").GetSize().y, 40 + 40 + 10 + 1000 + 10 + 80 + 10 + 140);

    // Two boxes of 250 fill the 500 exactly and still share a row, which is as high as the higher
    // one, 60. The third is centred alone at (500 - 250) / 2 = 125. One wider than the flow gets a
    // row to itself and begins at 0 rather than at -50.
    Open(R"({"name": "flow", "RectTransform": {"left": 0, "top": 0, "width": 500, "height": 300}, "FlowLayout": {"align": "Center"}, "children": [
        {"name": "a", "RectTransform": {"width": 250, "height": 40}}, {"name": "b", "RectTransform": {"width": 250, "height": 60}},
        {"name": "c", "RectTransform": {"width": 250, "height": 40}}, {"name": "wide", "RectTransform": {"width": 600, "height": 40}}]})");
    EXPECT_EQ(GetArea("flow/b"), (Rect{{250, 0}, {250, 60}}));
    EXPECT_EQ(GetArea("flow/c"), (Rect{{125, 60}, {250, 40}}));
    EXPECT_EQ(GetArea("flow/wide").position, Vec2(0, 100));
}

TEST_F(LayoutTest, AListIsAsHighAsItsCellsUpToALimit) {
    // Four cells in three columns need two rows, so 200, which is below the limit. The height has
    // to travel from the grid through the scroll view to the popup.
    Open(R"({"name": "popup", "RectTransform": {"left": 0, "top": 0, "width": 400, "height": 10}, "VerticalLayout": {"fitsHeight": true}, "children": [
        {"name": "list", "ScrollView": {"content": "cells", "mostHeight": 250}, "children": [
            {"name": "cells", "RectTransform": {"top": 0, "height": 10}, "GridLayout": {"columns": 3, "cell": [100, 100], "align": "Center", "fitsHeight": true}, "children": [
                {"name": "a", "Image": {}}, {"name": "b", "Image": {}}, {"name": "c", "Image": {}}, {"name": "d", "Image": {}}]}]}]})");
    EXPECT_EQ(GetArea("popup").size.y, 200.0f);
    EXPECT_EQ(GetArea("popup/list/cells/d").position, Vec2(150, 100)) << "in the middle of its row";
    // Seven cells need three rows, 300 high, so now the limit of 250 decides.
    for (int i = 0; i < 3; ++i) CopyObject(Find("popup/list/cells/a"), &Find("popup/list/cells"));
    EXPECT_EQ(GetArea("popup").size.y, 250.0f);
}

TEST_F(LayoutTest, WhatHasNotChangedIsNotDrawnAgain) {
    Open(R"({"name": "a", "Sample": {}, "children": [{"name": "b", "children": [{"name": "c"}]}, {"name": "lone"}]}, {"name": "beside", "Sample": {}})");
    Sample& sample = Get<Sample>("a");
    Sample& beside = Get<Sample>("beside");
    // Takes the count and sets it back to 0, so each call tells only of what was drawn since the
    // one before.
    const auto isDrawnAgain = [&] {
        engine.GetInterface().Prepare();
        return std::exchange(sample.draws, 0) > 0;
    };
    EXPECT_TRUE(isDrawnAgain());
    EXPECT_FALSE(isDrawnAgain());

    SceneObject& inner = Find("a/b/c");
    // The order matters: each change starts from the state the last one left, and the object is
    // destroyed at the end because nothing may use it afterwards.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"moved", [&] { inner.GetTransform().SetLocalPosition({1.0f, 2.0f, 0.0f}); }},
        {"hidden", [&] { inner.SetActive(false); }},
        {"moved while hidden", [&] { inner.GetTransform().SetLocalPosition({3.0f, 2.0f, 0.0f}); }},
        {"shown", [&] { inner.SetActive(true); }},
        {"given away", [&] { inner.SetParent(&Find("a/lone")); }},
        {"in another order", [&] { Find("a/lone").SetSiblingIndex(0); }},
        {"with a new part", [&] { inner.AddComponent<Sample>(); }},
        {"destroyed", [&] { inner.Destroy(), engine.RunFrame(); }},
    };
    for (const auto& [name, change] : changes) {
        change();
        // A move while hidden skips this call, so the check below sees its effect directly and
        // demands that nothing was drawn. For the others this call uses up the one expected
        // redraw.
        if (name != std::string_view("moved while hidden")) EXPECT_TRUE(isDrawnAgain()) << name;
        EXPECT_FALSE(isDrawnAgain()) << "for nothing, after it was " << name;
    }
    // Drawn at the very first look only; none of the changes below its sibling reached it.
    EXPECT_EQ(beside.draws, 1);
}

TEST_F(LayoutTest, WhatIsDrawnInPartLooksLikeTheWhole) {
    // Coloured boxes in each other, some of which fade, clip, or hold a living picture.
    WriteContent("white.svg", R"(<svg viewBox="0 0 400 400"><rect width="400" height="400" fill="#fff"/></svg>)");
    WriteContent("box.json", R"({"class": "Prefab", "name": "box", "RectTransform": {"width": 400, "height": 400}, "Image": {"picture": "white"}, "CanvasGroup": {}})");
    SceneObject& canvas = Open(R"({"prefab": "box"}, {"prefab": "box", "Clip": {}}, {"prefab": "box", "children": [{"name": "living", "SpriteRenderer": {"picture": "white", "tint": "#00FF0080"}}]})");
    // A tenth of the screen in each direction, which keeps 600 screenshots affordable.
    Window window("", 108, 192, Window::EKind::Offscreen);
    View view;
    // The y axis points the other way in pixels, so it is negative and the origin lies at the
    // lower edge, 192.
    view.x = {0.1f, 0.0f};
    view.y = {0.0f, -0.1f};
    view.origin = {0.0f, 192.0f};
    view.scale = 0.1f;
    view.pictureUnit = 1.0f;
    // Gives the bytes of the saved picture. Both looks write the same file, so each reads it back
    // before the next one overwrites it.
    const auto look = [&](const auto& draw) {
        window.Clear({});
        draw();
        const std::string file = (GetFolder() / "shot.png").string();
        EXPECT_TRUE(window.SaveScreenshot(file));
        std::ifstream shot(file, std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(shot), {});
    };

    // A fixed seed makes every run take the same steps, so the step number in a failure can be
    // reached again.
    std::mt19937 random(7);
    for (int step = 0; step < 300; ++step) {
        // Collected afresh in each step, since copies and destroyed boxes would make an older list
        // wrong.
        const std::vector<Image*> boxes = canvas.GetComponentsBelow<Image>();
        SceneObject& box = boxes[random() % boxes.size()]->GetObject();
        SceneObject& other = boxes[random() % boxes.size()]->GetObject();
        const auto share = [&] { return float(random() % 101) / 100.0f; };
        switch (random() % 8) {
        case 0: box.GetComponent<Image>()->SetTint({uint8_t(random()), uint8_t(random()), uint8_t(random()), 255}); break;
        case 1: box.GetTransform().SetLocalPosition({share() * 600.0f - 300.0f, share() * 600.0f - 300.0f, 0.0f}); break;
        case 2: box.GetComponent<CanvasGroup>()->SetAlpha(0.5f + share() * 0.5f); break;
        // Hides only a box without children; one that is hidden is shown again, and one with
        // children stays on.
        case 3: box.SetActive(!box.IsActive() || !box.GetChildren().empty()); break;
        case 4: box.SetSiblingIndex(random() % 3); break;
        // This limit and the one below keep the number of boxes in bounds; the lower one also
        // means the list is never emptied, which the remainder by its size relies on.
        case 5: if (boxes.size() < 30) CopyObject(box, &other); break;
        case 6: if (boxes.size() > 8 && box.GetChildren().empty()) box.Destroy(); break;
        // Hanging a box under itself or under something below it would close a circle.
        case 7: if (&box != &other && !other.IsBelow(box)) box.SetParent(&other); break;
        }
        // Lets a Destroy() of this step take effect before the two pictures are taken.
        engine.RunFrame();
        const std::string inPart = look([&] { engine.GetInterface().Draw(window); });
        // Nothing is carried over from earlier steps here, so this picture is the measure for the
        // other.
        const std::string anew = look([&] {
            CanvasDrawing drawing;
            drawing.Build(canvas, Sight(view, window.GetSize()));
            drawing.Update(view);
            drawing.Show(window);
        });
        // Stops at the first difference, because the later steps would only repeat it.
        ASSERT_EQ(inPart, anew) << "after step " << step;
    }
}

TEST_F(LayoutTest, ACanvasCoversTheScreenWhateverItHangsUnder) {
    SceneObject& canvas = Open(R"({"name": "corner", "RectTransform": {"left": 0, "bottom": 0, "width": 100, "height": 100}})");
    const Vec3 place = Find("corner").GetTransform().GetPosition();
    SceneObject& unit = engine.GetScene().MakeObject("unit");
    // Moved, turned and scaled at once, so a canvas that took over any part of its parent's pose
    // would miss the checks below.
    unit.GetTransform().SetLocal({500.0f, -3.0f, 2.0f}, FromDegrees({-45.0f, 0.0f, 30.0f}), Vec3(0.5f));
    canvas.SetParent(&unit);
    EXPECT_NEAR(glm::length(GetArea(".").position) + glm::distance(GetArea(".").size, Vec2(1080.0f, 1920.0f)), 0.0f, 0.01f);
    EXPECT_NEAR(glm::distance(Find("corner").GetTransform().GetPosition(), place), 0.0f, 0.01f) << "places compare across canvases";
}

TEST_F(LayoutTest, ACanvasBelowOneThatIsOffGoesOn) {
    Open(R"({"name": "above", "Sample": {}}, {"name": "nested", "Canvas": {}, "children": [{"name": "below", "Sample": {}}]})");
    Sample& above = Get<Sample>("above");
    Sample& below = Get<Sample>("nested/below");
    // Switches off the outer canvas as a component only; its object stays active, and so does the
    // canvas nested in it.
    Get<Canvas>(".").SetEnabled(false);
    engine.GetInterface().Prepare();
    EXPECT_EQ(above.draws, 0);
    EXPECT_EQ(below.draws, 1);
    EXPECT_EQ(GetArea("nested"), (Rect{{0, 0}, {1080, 1920}}));
}
