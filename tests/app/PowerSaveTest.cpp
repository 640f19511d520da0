/*
 * Checks power saving by hand, by itself after a long time without input, and without the settings
 * it needs. The fixture is a listener itself and counts how often it is told.
 */
#include "app/power/PowerSaveHandler.h"
#include "app/ApplicationSettings.h"
#include "app/IPowerSaveListener.h"
#include "engine/input/Input.h"
#include "tests/app/ApplicationTest.h"

class PowerSaveTest : public ApplicationTest, protected IPowerSaveListener {
protected:
    PowerSaveTest() { IPowerSaveListener::Add(EGroup::Screens, *this); }
    ~PowerSaveTest() override { IPowerSaveListener::Remove(*this); }

    void OnPowerSaveEnabled() override { ++enabled; }
    void OnPowerSaveDisabled() override { ++disabled; }

    PowerSaveHandler& powerSave = GetApplication().GetPowerSaveHandler();
    int enabled = 0;
    int disabled = 0;
};

TEST_F(PowerSaveTest, ComesOnOnceAndGoes) {
    const int32_t interval = GetApplication().GetSettings().GetPowerSaveRenderFrameInterval();
    powerSave.Activate();
    powerSave.Activate();
    engine.RunFor(0.3);
    // This doesn't call off what is under way: after 0.3 seconds it isn't on yet, and within the
    // next 0.5 it comes on all the same, even at a time scale of 0.
    powerSave.Deactivate();
    EXPECT_FALSE(powerSave.IsActivated());
    Time::SetScale(0.0f);
    engine.RunFor(0.5);
    EXPECT_TRUE(powerSave.IsActivated());
    EXPECT_EQ(engine.GetPacing().GetDrawInterval(), interval);
    powerSave.Deactivate();
    powerSave.Deactivate();
    EXPECT_FALSE(powerSave.IsActivated());
    EXPECT_EQ(engine.GetPacing().GetDrawInterval(), 1);
    EXPECT_EQ(enabled, 1);
    EXPECT_EQ(disabled, 1);
}

TEST_F(PowerSaveTest, ComesOnByItselfWhenNobodyTouchesTheGame) {
    LoadState::Set(ELoadState::Run);
    RunLong(720.0);
    EXPECT_FALSE(powerSave.IsActivated()) << "nobody has allowed it";
    powerSave.SetAutoModeEnabled(true);
    for (const EInput touch : {EInput::PointerDown, EInput::KeyDown}) {
        // In the second round it is still on from the first.
        powerSave.Deactivate();
        engine.GetInput().Push({.kind = touch});
        RunLong(595.0);
        EXPECT_FALSE(powerSave.IsActivated());
        // 595 + 70 = 665, so the limit lies between 595 and 665 seconds after the last input, be
        // it a pointer or a key.
        RunLong(70.0);
        EXPECT_TRUE(powerSave.IsActivated());
    }
}

TEST_F(PowerSaveTest, StaysOffWithoutItsDarkScreen) {
    const ApplicationSettings nothing;
    PowerSaveHandler broken(nothing, GetApplication().GetObject());
    for (int i = 0; i < 2; ++i) {
        // The second round shows that a failed attempt doesn't block the next one.
        const Task<> activation = broken.ActivateAsync();
        engine.RunFor(1.0);
        EXPECT_EQ(activation.GetStatus(), ETaskStatus::Failed);
    }
    EXPECT_FALSE(broken.IsActivated());
    EXPECT_EQ(enabled, 0);
}
