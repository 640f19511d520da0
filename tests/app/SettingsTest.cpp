/*
 * Checks that a player's choices reach the view of the game, outlast a new start, and give way to
 * usual values when they can't be used. The fixture is that view, and writes down what it is told.
 */
#include "app/settings/GameSettings.h"
#include "app/settings/IGameView.h"
#include "app/settings/SettingManager.h"
#include "engine/core/JsonFields.h"
#include "tests/support/ProgressTest.h"

class SettingsTest : public ProgressTest, protected IGameView {
protected:
    SettingsTest() {
        // Three sizes make the zoom modes 0 to 2. The maximum for following is exclusive: 2 leaves
        // the modes 0 and 1.
        FromJson(R"({"cameraZoomSizeAtMode": [9, 7, 5], "maxCameraFollowMode": 2})", settings);
        SettingManager::InitializeInstance(settings);
        IGameView::Use(this);
    }

    void SetCameraSize(float size) override { sizes.push_back(size); }
    void SetCameraFollowMode(int32_t mode) override { followed.push_back(mode); }
    void SetVFXEnabled(bool isEnabled) override { hasVFX = isEnabled; }

    SettingManagerSettings settings;
    std::vector<float> sizes;
    std::vector<int32_t> followed;
    bool hasVFX = false;
};

TEST_F(SettingsTest, ChoicesTakeEffectAndStay) {
    Start();
    SettingManager& manager = SettingManager::GetInstance();
    for (int i = 0; i < 4; ++i) manager.NextCameraZoomMode(GetUser());
    for (int i = 0; i < 3; ++i) manager.NextCameraFollowMode(GetUser());
    // Four steps from mode 0 lead to 1, 2, 0 and 1, so 1 is what must be kept.
    EXPECT_EQ(sizes, (std::vector{7.0f, 5.0f, 9.0f, 7.0f}));
    EXPECT_EQ(followed, (std::vector{1, 0, 1}));
    manager.SetVFXEnabled(GetUser(), true);
    manager.SetMusicVolume(GetUser(), 0.25f);
    EXPECT_TRUE(hasVFX);

    // Cleared, so that only the new start can set it again.
    hasVFX = false;
    StartAgain();
    EXPECT_TRUE(hasVFX);
    const GameSettings& chosen = GetUser().GetGameSettings();
    EXPECT_EQ(chosen.GetCameraZoomMode(), 1);
    EXPECT_EQ(chosen.GetCameraFollowMode(), 1);
    EXPECT_EQ(chosen.GetMusicVolume(), 0.25f);
}

TEST_F(SettingsTest, WhatCantBeIsTakenForTheUsual) {
    server.gameSettings.fps = -3;
    server.gameSettings.cameraZoomMode = 7;
    Start();
    EXPECT_EQ(engine.GetPacing().GetFrameRate(), 60);
    EXPECT_EQ(SettingManager::GetInstance().GetCameraZoomAt(7), 9.0f);
    EXPECT_EQ(SettingManager::GetInstance().GetCameraZoomAt(-1), 9.0f);
    // After 7 comes 8, which has no size either, so the first one is taken.
    SettingManager::GetInstance().NextCameraZoomMode(GetUser());
    EXPECT_EQ(sizes, std::vector{9.0f});
}
