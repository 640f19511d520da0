/*
 * Builds a page from a piece of JSON and plays a finger on it. Open has to come first, as it sets
 * the canvas under which Find searches. Tap gets its place from GetMiddle and sends a press and a
 * release through Push, which runs a frame after each event so that the page has reacted before
 * the next.
 */
#include "tests/support/InterfaceTest.h"

#include "engine/assets/Prefab.h"
#include "engine/render/RegisterRender.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/RegisterUi.h"

InterfaceTest::InterfaceTest() {
    RegisterRender(engine.GetClasses());
    RegisterUi(engine.GetClasses());
}

SceneObject& InterfaceTest::Open(const std::string& children) {
    // `children` is the inside of a JSON array without its brackets, so an empty string gives a
    // bare canvas.
    WriteContent("page.json", R"({"class": "Prefab", "name": "page", "Canvas": {}, "children": [)" + children + "]}");
    OpenContent();
    _canvas = &Instantiate(engine.GetAssets().Require<Prefab>("page"));
    EXPECT_TRUE(engine.GetAssets().GetProblems().empty());
    engine.RunFrame();
    engine.GetInterface().Arrange();
    return *_canvas;
}

SceneObject& InterfaceTest::Find(std::string_view path) {
    SceneObject* found = _canvas->FindPath(path);
    // Throwing names the wrong path in the failure, where a null pointer would crash in the
    // caller.
    if (!found) throw std::out_of_range("InterfaceTest::Find :: " + std::string(path));
    return *found;
}

Vec2 InterfaceTest::GetMiddle(std::string_view path) {
    // Widgets may have changed since the last layout, so it is done again before the place is
    // read.
    engine.GetInterface().Arrange();
    return engine.GetInterface().GetPixels(Get<RectTransform>(path)).GetCenter();
}

void InterfaceTest::Push(EInput kind, Vec2 place) {
    engine.GetInput().Push({.kind = kind, .pointer = 1, .position = place});
    engine.RunFrame();
}

void InterfaceTest::Press(Vec2 place) { Push(EInput::PointerDown, place); }
void InterfaceTest::Move(Vec2 place) { Push(EInput::PointerMove, place); }
void InterfaceTest::Release(Vec2 place) { Push(EInput::PointerUp, place); }

void InterfaceTest::Tap(std::string_view path) {
    // The place is taken once, so the release lands where the press did even if the press moves
    // the widget.
    const Vec2 place = GetMiddle(path);
    Press(place);
    Release(place);
}
