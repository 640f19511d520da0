/*
 * Opens small layouts from JSON, works their toggles, sliders and panels by taps, drags and direct
 * calls, and compares the resulting state and notices. Notices are gathered in strings or lists,
 * so their order and number count as much as the final state. The handlers are added once a layout
 * is open and therefore hear only of later changes.
 */
#include "engine/animation/Tweens.h"
#include "engine/core/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "tests/support/InterfaceTest.h"

#include <cmath>

namespace {

class ControlsTest : public InterfaceTest {
protected:
    /// Three in a group, of which the second is on.
    void OpenGroup(const std::string& fields) {
        // The caller's fields go into the group itself. The page below the first toggle is named
        // in whenOn and shows only while that toggle is on.
        Open(R"({"name": "group", "ToggleGroup": {)" + fields + R"(}, "VerticalLayout": {"fillsHeight": true}, "children": [
            {"name": "a", "Toggle": {"whenOn": ["page"]}, "children": [{"name": "page"}]}, {"name": "b", "Toggle": {"isOn": true}}, {"name": "c", "Toggle": {}}]})");
        for (const char* name : {"a", "b", "c"}) {
            Toggle& toggle = Get<Toggle>(std::string("group/") + name);
            subscriptions.push_back(toggle.OnValueChangedEvent.Add([this, name](bool isOn) { notes += std::string(name) + (isOn ? "+ " : "- "); }));
        }
    }

    std::string notes;
    std::vector<Subscription> subscriptions;
};

/// Gives a bar back to its owner while its own panel is being switched off.
class Borrower : public Component {
public:
    void OnEnable() override { bar->SetParent(&GetObject()); }
    void OnDisable() override { bar->SetParent(owner); }

    // Both must be set before the component is first enabled, as OnEnable uses the bar at once.
    // The test adds it to an inactive panel for that reason.
    SceneObject* bar = nullptr;
    SceneObject* owner = nullptr;
};

class Bar : public Component {
public:
    void OnEnable() override { notes += "on "; }
    void OnDisable() override { notes += "off "; }
    std::string notes;
};

}

TEST_F(ControlsTest, OnlyOneOfAGroupIsOn) {
    OpenGroup("");
    Toggle& a = Get<Toggle>("group/a");
    Toggle& b = Get<Toggle>("group/b");
    EXPECT_FALSE(Find("group/a/page").IsActive());
    Tap("group/a");
    // The toggle that goes off reports before the one that goes on. The exchange also empties the
    // notes for the next check.
    EXPECT_EQ(std::exchange(notes, ""), "b- a+ ");
    EXPECT_TRUE(Find("group/a/page").IsActive());
    EXPECT_EQ(Get<ToggleGroup>("group").GetToggleOn(), &a);
    Tap("group/a");
    a.SetOn(true);
    a.SetOn(false);
    EXPECT_EQ(notes, "") << "one is always on";

    // Without notice, this still switches the others.
    b.SetOnSilently(true);
    EXPECT_EQ(notes, "");
    EXPECT_FALSE(a.IsOn());
    EXPECT_FALSE(Find("group/a/page").IsActive());

    Toggle& own = Get<Toggle>("group/c");
    // Out of the group, it can go on without switching off the one that is on there.
    own.SetGroup(nullptr);
    own.SetOn(true);
    EXPECT_TRUE(b.IsOn());
}

TEST_F(ControlsTest, AGroupMayAllowNone) {
    OpenGroup(R"("allowsNone": true)");
    Tap("group/b");
    Tap("group/c");
    // The second tap switches it off and leaves none on, which a group without allowsNone refuses.
    Tap("group/c");
    EXPECT_EQ(notes, "b- c+ c- ");
}

TEST_F(ControlsTest, SlidersStayWithinTheirLimits) {
    Open(R"({"name": "slider", "RectTransform": {"width": 500, "height": 80}, "Slider": {"min": 1, "max": 6, "value": 2, "isWhole": true, "fill": "fill"}, "children": [{"name": "fill", "Image": {"isSolid": false}}]})");
    Slider& slider = Get<Slider>("slider");
    std::vector<float> values;
    const Subscription changed = slider.OnValueChangedEvent.Add([&](float value) { values.push_back(value); });
    // From 1 to 6 there are 5 steps, and 2 is one step up: (2 - 1) / 5 = 0.2.
    EXPECT_FLOAT_EQ(Get<Image>("slider/fill").GetFill(), 0.2f);
    // 2.4 rounds to the 2 it already has and gives no notice. 2.6 becomes 3, the next two stop at
    // 6 and 1, and NAN changes nothing.
    for (const float value : {2.4f, 2.6f, 99.0f, -99.0f, NAN}) slider.SetValue(value);
    EXPECT_EQ(values, (std::vector<float>{3.0f, 6.0f, 1.0f}));
    slider.SetValueSilently(5.0f);
    EXPECT_EQ(values.size(), 3u);

    const Vec2 middle = GetMiddle("slider");
    Press(middle);
    for (const float x : {30.0f, 60.0f, 150.0f, 900.0f}) Move(middle + Vec2(x, 5.0f));
    Release(middle + Vec2(900.0f, 300.0f));
    EXPECT_EQ(slider.GetValue(), 6.0f);
    Tap("slider");
    // The middle stands for 1 + 0.5 * 5 = 3.5, which rounds up to 4.
    EXPECT_EQ(slider.GetValue(), 4.0f) << "a tap takes it there";
}

TEST_F(ControlsTest, WhatADisabledPanelGivesBackEndsEnabledOnceInItsPlace) {
    Open(R"({"name": "hud", "RectTransform": {"bottom": 0, "height": 200}, "children": [{"name": "bar", "RectTransform": {"top": 0, "height": 90}}]},
        {"name": "panel", "active": false, "RectTransform": {"width": 400, "height": 400}})");
    SceneObject& bar = Find("hud/bar");
    Bar& noted = bar.AddComponent<Bar>();
    Borrower& borrower = Find("panel").AddComponent<Borrower>();
    borrower.bar = &bar;
    borrower.owner = &Find("hud");

    Find("panel").SetActive(true);
    EXPECT_EQ(RectTransform::Of(bar).GetSize(), Vec2(400.0f, 90.0f));
    // Only what happens during the giving back matters, not what the borrowing caused.
    noted.notes.clear();
    Find("panel").SetActive(false);
    EXPECT_EQ(noted.notes, "") << "it never notices";
    EXPECT_TRUE(bar.IsActiveInTree());
    // The bar has a height but no width of its own, so it takes its parent's: 400 in the panel,
    // 1080 back in the hud.
    EXPECT_EQ(RectTransform::Of(bar).GetSize(), Vec2(1080.0f, 90.0f));
}

TEST_F(ControlsTest, TheLayoutSaysWhatMovesWhileTheGameStandsStill) {
    Open(R"({"name": "alerts", "Canvas": {"isOnRealTime": true}, "children": [{"name": "bar", "Image": {"fill": 0}}]},
        {"name": "page", "children": [{"name": "bar", "Image": {"fill": 0}}]})");
    Time::SetScale(0.0f);
    // Both need 0.1 seconds and get 0.2, but at scale 0 only the bar below the canvas on real time
    // gets anywhere.
    for (const char* bar : {"alerts/bar", "page/bar"}) Tweens::To(Get<Image>(bar), &Image::GetFill, &Image::SetFill, 1.0f, 0.1f);
    engine.RunFor(0.2);
    EXPECT_EQ(Get<Image>("alerts/bar").GetFill(), 1.0f);
    EXPECT_EQ(Get<Image>("page/bar").GetFill(), 0.0f);
}

TEST_F(ControlsTest, WhoHearsOfAToggleGoingOffMayChooseAnother) {
    OpenGroup("");
    subscriptions.push_back(Get<Toggle>("group/b").OnValueChangedEvent.Add([this](bool isOn) {
        if (!isOn) Get<Toggle>("group/a").SetOn(true);
    }));
    // This switches b off, whose handler switches a on before the call returns. The later choice
    // wins, so c ends up off.
    Get<Toggle>("group/c").SetOn(true);
    EXPECT_TRUE(Get<Toggle>("group/a").IsOn());
    EXPECT_FALSE(Get<Toggle>("group/c").IsOn());
}
