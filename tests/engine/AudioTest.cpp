/*
 * Checks that sounds start, fade and end when they should, that broken files are reported, and
 * that something really reaches the sound card. The first tests never open a device: the engine's
 * clock alone decides when a clip is over, so RunFor can skip through minutes of sound. The last
 * test opens SDL's disk driver, which writes the output to a file, and searches that file for
 * samples that aren't silent.
 */
#include "engine/assets/Prefab.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/RegisterAudio.h"
#include "engine/audio/SoundClip.h"
#include "tests/support/EngineTest.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <fstream>
#include <thread>

class AudioTest : public EngineTest {
protected:
    // Opens the real assets, since GetClip takes its sounds from there.
    AudioTest() {
        RegisterAudio(engine.GetClasses());
        engine.GetAssets().Open(Assets::FindFolder());
    }

    const SoundClip& GetClip(std::string_view name) { return engine.GetAssets().Require<SoundClip>("audio/" + std::string(name)); }
};

TEST_F(AudioTest, ClipsEndByTheClockAlsoWithoutASoundCard) {
    const SoundClip& tap = GetClip("tap");
    EXPECT_NEAR(tap.GetLength(), 0.22, 0.001);
    EXPECT_NEAR(GetClip("music/title").GetLength(), 72.0, 0.001);

    Audio& audio = engine.GetAudio();
    const uint32_t once = audio.Play(tap);
    const uint32_t loop = audio.Play(tap, {.isLooping = true});
    // The game's time stands still from here on, yet the clip of 0.22 seconds is still playing
    // after 0.2 seconds and over after 0.25.
    Time::SetScale(0.0f);
    engine.RunFor(0.2);
    EXPECT_TRUE(audio.IsPlaying(once));
    engine.RunFor(0.05);
    EXPECT_FALSE(audio.IsPlaying(once)) << "a game that stands still is heard";
    engine.RunFor(10.0);
    EXPECT_TRUE(audio.IsPlaying(loop));
    // The old loop fades out while the new one fades in over 0.5 seconds, so it is still there
    // after 0.4 seconds and gone after 0.6.
    const uint32_t next = audio.Play(tap, {.isLooping = true, .fadeIn = 0.5f, .instead = loop});
    engine.RunFor(0.4);
    EXPECT_TRUE(audio.IsPlaying(loop)) << "still fading";
    engine.RunFor(0.2);
    EXPECT_FALSE(audio.IsPlaying(loop));
    EXPECT_TRUE(audio.IsPlaying(next));
}

TEST_F(AudioTest, AHiddenSourceEndsItsOwnClipAndLetsTheOthersRingOut) {
    WriteContent("speaker.json", R"({ "class": "Prefab", "components": [
        { "class": "AudioSource", "clip": "audio/music/title", "isLooping": true, "group": "Music", "fade": 0.5, "playsWhenEnabled": true } ] })");
    OpenContent();
    SceneObject& object = Instantiate(engine.GetAssets().Require<Prefab>("speaker"));
    AudioSource& source = *object.GetComponent<AudioSource>();
    EXPECT_TRUE(source.IsPlaying());
    source.PlayOneShot(GetClip("bell"));
    // Hiding the object fades out the source's own music within 0.5 seconds. What still plays
    // after a full second can only be the bell.
    object.SetActive(false);
    engine.RunFor(1.0);
    EXPECT_TRUE(source.IsPlaying()) << "the bell";
    engine.RunFor(4.0);
    EXPECT_FALSE(source.IsPlaying());

    object.SetActive(true);
    source.PlayOneShot(GetClip("bell"));
    // Unlike hiding, Stop ends the one-shot as well: after 0.6 seconds, just past the fade, the
    // bell is silent too.
    source.Stop();
    engine.RunFor(0.6);
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, ReportsFilesThatAreNoSound) {
    const Log::Capture log;
    // An empty file, a bare Ogg mark without the rest, and another format altogether.
    for (const char* text : {"", "OggS", "RIFF and so on"}) {
        WriteContent("broken.opus", text);
        EXPECT_ANY_THROW(SoundClip(GetFolder() / "broken.opus")) << text;
    }
    OpenContent();
    // The constructor throws, but loading everything must go on and write the broken file to the
    // log instead. The last of the three texts is still in the file.
    engine.GetAssets().LoadAll();
    EXPECT_TRUE(log.Contains("broken: is no Opus file"));
}

TEST_F(AudioTest, IsHeardThroughASoundCard) {
    // This driver writes what it plays to a file, in real time.
    const std::filesystem::path recording = GetFolder() / "recording";
    // SDL reads these when the audio is opened, so they have to be set before Open.
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", recording.c_str(), 1);
    // Looks only at what was written during the next 60 milliseconds, so older sound in the file
    // doesn't count. If nothing was written, that is silence too. The file has to exist by then,
    // or file_size throws.
    const auto isHeard = [&] {
        const auto start = std::filesystem::file_size(recording);
        std::this_thread::sleep_for(std::chrono::milliseconds(60));
        std::ifstream stream(recording, std::ios::binary);
        stream.seekg(std::streamoff(start));
        const std::string heard(std::istreambuf_iterator<char>(stream), {});
        return std::any_of(heard.begin(), heard.end(), [](char sample) { return sample != 0; });
    };
    // Decoding and playing take their time on a busy machine.
    const auto becomes = [&](bool expected) {
        for (int attempt = 0; attempt < 100; ++attempt) {
            engine.RunFrame();
            if (isHeard() == expected) return true;
        }
        return false;
    };
    Audio& audio = engine.GetAudio();
    audio.Open();
    const uint32_t music = audio.Play(GetClip("victory"), {.isLooping = true, .group = ESoundGroup::Music});
    EXPECT_TRUE(becomes(true));
    audio.SetGroupVolume(ESoundGroup::Music, 0.0f);
    EXPECT_TRUE(becomes(false));
    // By then the sound card is closed.
    engine.RunFor(11.0);
    // Turning the volume up has to open the card again without a new Play, since the loop went on
    // silently.
    audio.SetGroupVolume(ESoundGroup::Music, 1.0f);
    EXPECT_TRUE(becomes(true));
    audio.Stop(music);
    EXPECT_TRUE(becomes(false));
}
