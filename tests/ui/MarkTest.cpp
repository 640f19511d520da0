/*
 * Hands sample models to small widgets and reads back what they show: a notification dot, a lock,
 * ability slots and a bar. Each test builds its scene from JSON, sets the model and calls
 * UpdateUI. Later changes to a model have to reach the widget without another UpdateUI.
 */
#include "tests/ui/GameUiTest.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/Texts.h"
#include "tests/support/RecordingUi.h"
#include "tests/support/Samples.h"
#include "ui/abilities/UIAbilitySlotGroup.h"
#include "ui/bars/UIBar.h"
#include "ui/marks/UILock.h"
#include "ui/marks/UINotification.h"

class MarkTest : public GameUiTest {};

TEST_F(MarkTest, ADotFollowsItsNotification) {
    Open(R"({"name": "menu", "active": false, "children": [{"prefab": "ui/red_dot"}]})");
    auto& dot = Get<UINotification>("menu/RedDot");
    const CanvasGroup& group = Get<CanvasGroup>("menu/RedDot");
    // With no notification set, the dot switches its whole object off.
    dot.UpdateUI();
    EXPECT_FALSE(dot.GetObject().IsActive());

    SampleNotification notification;
    notification.SetNotified(false);
    dot.SetNotification(&notification);
    // This happens while the menu is inactive, so the dot has to show the right state once the
    // menu appears.
    notification.SetNotified(true);
    Find("menu").SetActive(true);
    dot.UpdateUI();
    EXPECT_TRUE(dot.GetObject().IsActive());
    EXPECT_EQ(group.GetAlpha(), 1.0f);
    // A dot that has a notification hides through alpha 0 and stays active, unlike the one above
    // that had none.
    notification.SetNotified(false);
    EXPECT_TRUE(dot.GetObject().IsActive()) << "so that nothing else moves";
    EXPECT_EQ(group.GetAlpha(), 0.0f);
}

TEST_F(MarkTest, ALockTellsWhatItWaitsFor) {
    Open(R"({"prefab": "ui/lock", "Text/Label": {}})");
    RecordingUi ui;
    SampleLock lock;
    auto& widget = Get<UILock>("Lock");
    widget.SetLock(&lock);
    widget.UpdateUI();
    EXPECT_EQ(Get<Label>("Lock/Text").GetText(), Texts::Get("Message_StageUnlock", {{"Step", "20"}}));
    Tap("Lock");
    ASSERT_EQ(ui.messages.size(), 1u);
    // The label holds the finished text, while the message still carries the key and leaves the
    // lookup to whoever shows it.
    EXPECT_EQ(ui.messages[0].Text, "Message_StageUnlock");
    widget.SetLock(nullptr);
    widget.UpdateUI();
    EXPECT_FALSE(widget.GetObject().IsActive());
}

TEST_F(MarkTest, SlotsShowTheAbilitiesThatThereAre) {
    Open(R"({"name": "group", "UIAbilitySlotGroup": {"abilityContainer": "."}, "children": [
        {"prefab": "ui/ability_slot", "name": "0", "UIAbilitySlot": {"targetAbilityStatName": "Attack"}}, {"prefab": "ui/ability_slot", "name": "1"},
        {"prefab": "ui/ability_slot", "name": "2"}, {"prefab": "ui/ability_slot", "name": "3"}]})");
    SampleLock lock;
    SampleAbility attack("sword", "Stat_AttackDamage", "5%");
    SampleAbility health("heart", "Stat_CriticalRate", "7%", &lock);
    auto& group = Get<UIAbilitySlotGroup>("group");
    // Abilities fill the slots in order, so two of them leave slots 2 and 3 switched off.
    group.Setup({&attack, &health});
    group.UpdateUI();
    EXPECT_TRUE(Find("group/0").IsActive());
    EXPECT_FALSE(Find("group/2").IsActive());
    EXPECT_FALSE(Find("group/3").IsActive());
    EXPECT_TRUE(Find("group/0/Target").IsActive());
    EXPECT_FALSE(Find("group/1/Target").IsActive()) << "of another stat";
    EXPECT_FALSE(Find("group/0/Lock").IsActive());
    EXPECT_TRUE(Find("group/1/Lock").IsActive());
    // There is no UpdateUI after this, so the mark must hear of it from the lock itself.
    lock.Unlock();
    EXPECT_FALSE(Find("group/1/Lock").IsActive());
}

TEST_F(MarkTest, ABarHasOneMovementAtATime) {
    Open(R"({"name": "bar", "UIBar": {"fillImg": "fill", "progressTxt": "text"}, "children": [{"name": "fill", "Image": {}}, {"prefab": "ui/text", "name": "text"}]})");
    auto& bar = Get<UIBar>("bar");
    // Takes effect at once, without a frame: 3 of 4 gives 0.75.
    bar.UpdateUI(3, 4);
    EXPECT_EQ(bar.GetValue(), 0.75f);
    EXPECT_EQ(Get<Label>("bar/text").GetText(), "3/4");

    bar.DOUpdateUI(0.0f, 1.0f);
    engine.RunFor(0.3);
    const float between = bar.GetValue();
    EXPECT_LT(between, 0.75f);
    // The movement towards 0 is still under way here. If it went on beside the new one, the value
    // could fall below where it was a frame ago.
    bar.DOUpdateUI(1.0f, 1.0f);
    engine.RunFrame();
    EXPECT_GE(bar.GetValue(), between) << "it turns around where it is";
    engine.RunFor(0.2);
    // Ends the movement halfway, and the value stays there instead of jumping to the goal of 1.
    bar.Deactivate();
    EXPECT_FALSE(bar.IsTweenerRunning());
    const float stopped = bar.GetValue();
    engine.RunFor(1.0);
    EXPECT_EQ(bar.GetValue(), stopped);
    EXPECT_LT(stopped, 1.0f);
}
