/*
 * Checks that copies of one effect are limited, both through SoundManager and in the engine's
 * audio, and that sounds give their places back once they end or are reset.
 */
#include "app/sound/AudioSourceController.h"
#include "app/sound/SoundManager.h"
#include "engine/audio/SoundClip.h"
#include "tests/app/ApplicationTest.h"

class SoundTest : public ApplicationTest {
protected:
    /// Effects that take up a place.
    static size_t CountSources() {
        size_t count = 0;
        for (const AudioSourceController* source : GetSounds().GetObject().GetComponentsBelow<AudioSourceController>()) count += source->GetClip() && !source->IsInPool();
        return count;
    }
    static SoundManager& GetSounds() { return SoundManager::GetInstance(); }
    const SoundClip& GetClip(std::string_view name) { return engine.GetAssets().Require<SoundClip>("audio/" + std::string(name)); }
};

TEST_F(SoundTest, ThreeCopiesOfAnEffectAreEnough) {
    const SoundClip& tap = GetClip("tap");
    for (int i = 0; i < 4; ++i) GetSounds().PlaySound(&tap);
    GetSounds().PlaySound(&GetClip("coin"));
    GetSounds().PlaySound(nullptr);
    engine.RunFor(0.1);
    // Three of the four taps and the coin; null plays nothing.
    EXPECT_EQ(CountSources(), 4u);

    // Sounds last as long as the world that they belong to.
    Time::SetScale(0.0f);
    engine.RunFor(5.0);
    EXPECT_EQ(CountSources(), 4u);
    Time::SetScale(1.0f);
    engine.RunFor(5.0);
    EXPECT_EQ(CountSources(), 0u);
    GetSounds().PlaySound(&tap);
    engine.RunFor(0.1);
    EXPECT_EQ(CountSources(), 1u);
    GetSounds().ResetAll();
    // No frame has run since the reset: the places are free at once.
    EXPECT_EQ(CountSources(), 0u);
}

TEST_F(SoundTest, MusicThatEndsLeavesItsSource) {
    GetSounds().PlayMusic(&GetClip("tap"), 1.0f, false);
    engine.RunFor(5.0);
    GetSounds().PlayMusic(&GetClip("music/title"));
    engine.RunFor(100.0);
    // The tap is gone from the count, while the title still plays after 100 seconds.
    EXPECT_EQ(CountSources(), 1u);
}

TEST_F(SoundTest, ButtonsKeepToTheSameLimit) {
    const SoundClip& tap = GetClip("tap");
    int heard = 0;
    // Each is asked about right after its start. If the fourth pushed out an older one it would be
    // heard itself, and the sum would be 4.
    for (int i = 0; i < 4; ++i) heard += engine.GetAudio().IsPlaying(engine.GetAudio().Play(tap));
    EXPECT_EQ(heard, 3);
}
