/*
 * Checks that opening the settings menu leaves the music volume alone and that choices outlast a
 * restart. The first run changes music, sound and language by taps and ends with its scope. The
 * second one, on the same device folder, reads sound and language back.
 */
#include "app/settings/GameSettings.h"
#include "app/settings/SettingManager.h"
#include "engine/ui/Texts.h"
#include "state/UserClient.h"
#include "tests/startup/StartupTest.h"

/// With the game's own content: only what the player does himself changes his settings.
TEST(SettingsMenuTest, KeepsWhatWasChosen) {
    const TemporaryFolder device;
    {
        ProgramRun run(device.GetPath());
        ASSERT_EQ(run.Play("wait Start 1\ntap Start\nwait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\nstep 3\ntap Next\nstep 1"), "");
        const GameSettings& settings = UserClient::GetLocal()->GetGameSettings();
        SettingManager::GetInstance().SetMusicVolume(*UserClient::GetLocal(), 0.3f);
        ASSERT_EQ(run.Play("tap Side/Settings\nstep 1"), "");
        EXPECT_EQ(settings.GetMusicVolume(), 0.3f);
        ASSERT_EQ(run.Play("tap Music/Toggle\nstep 0.5"), "");
        EXPECT_EQ(settings.GetMusicVolume(), 0.0f);
        ASSERT_EQ(run.Play("tap Music/Toggle\nstep 0.5\ntap Sound/Toggle\ntap Language/Change\nstep 2"), "");
        // Switching the music on again goes to full volume, not back to the 0.3 from before it was
        // switched off.
        EXPECT_EQ(settings.GetMusicVolume(), 1.0f);
    }
    ProgramRun run(device.GetPath());
    ASSERT_EQ(run.Play("wait Start 1"), "");
    EXPECT_EQ(UserClient::GetLocal()->GetGameSettings().GetSoundVolume(), 0.0f);
    EXPECT_EQ(Texts::GetLanguage(), ELanguage::English);
}
