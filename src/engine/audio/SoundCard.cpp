#include "engine/audio/SoundCard.h"

#include "engine/audio/SoundClip.h"
#include "engine/core/Async.h"
#include "engine/core/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <atomic>
#include <cmath>

struct SoundCard::Sound {
    Mix_Chunk* samples = nullptr;
    std::atomic<bool> isDecoded = false;

    Sound() = default;
    Sound(const Sound&) = delete;
    ~Sound() { Mix_FreeChunk(samples); }
};

static constexpr int LoopChannels = 4;
static constexpr int Channels = 32;

/// So much of each, that a dozen blows in one moment still fit.
static constexpr float Headroom = 0.85f;

static int ToMixVolume(float volume) { return int(std::lround(volume * Headroom * MIX_MAX_VOLUME)); }

std::unique_ptr<SoundCard> SoundCard::Open() {
    const auto fail = [](const char* reason) {
        Log::Info(std::string("SoundCard::Open :: playing without sound: ") + reason);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return nullptr;
    };
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return fail(SDL_GetError());
    // Asked first, since the system itself complains at length when it opens what isn't there.
    if (SDL_GetNumAudioDevices(0) == 0) return fail("there is no sound card");
    if (Mix_Init(MIX_INIT_OPUS) == 0) return fail(Mix_GetError());
    if (Mix_OpenAudioDevice(48000, AUDIO_S16SYS, 2, 1024, nullptr, SDL_AUDIO_ALLOW_SAMPLES_CHANGE) != 0) return fail(Mix_GetError());
    Mix_AllocateChannels(Channels);
    // However many effects there are, music finds a place. Groups are named by whether they loop.
    Mix_GroupChannels(0, LoopChannels - 1, true);
    Mix_GroupChannels(LoopChannels, Channels - 1, false);
    return std::unique_ptr<SoundCard>(new SoundCard);
}

SoundCard::~SoundCard() {
    _sounds.clear();
    Mix_CloseAudio();
    Mix_Quit();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool SoundCard::Prepare(const SoundClip& clip) {
    std::shared_ptr<Sound>& sound = _sounds[&clip];
    if (sound) return sound->isDecoded;
    sound = std::make_shared<Sound>();
    // Let go of last, after the sound.
    PostToPool([decoding = _decoding, sound, file = clip.GetFile().string()] {
        sound->samples = Mix_LoadWAV(file.c_str());
        if (!sound->samples) Log::Error("SoundCard :: " + file + ": " + Mix_GetError());
        sound->isDecoded = true;
    });
    return false;
}

int SoundCard::Play(const SoundClip& clip, bool isLooping, float volume) {
    const int channel = Mix_GroupAvailable(isLooping);
    if (channel < 0) return -1;
    Mix_Volume(channel, ToMixVolume(volume));
    return Mix_PlayChannel(channel, _sounds.at(&clip)->samples, isLooping ? -1 : 0);
}

void SoundCard::SetVolume(int channel, float volume) { Mix_Volume(channel, ToMixVolume(volume)); }
void SoundCard::Stop(int channel) { Mix_HaltChannel(channel); }
