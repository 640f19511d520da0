#pragma once

#include "engine/core/Event.h"
#include "engine/core/Task.h"
#include "framework/Singleton.h"

#include <unordered_map>

class AudioSourceController;
class SoundClip;
class SoundSettings;

/// The game's one piece of music, and the effects that belong to its world: they take their time from it, so that a game
/// that stands still doesn't fill up with sounds. Buttons and toasts play through Audio itself.
class SoundManager final : public Singleton<SoundManager> {
public:
    /// In place of the music before it.
    void PlayMusic(const SoundClip* clip, float volumeMultiplier = 1.0f, bool loop = true);
    /// Not when as many copies as allowed are playing already.
    void PlaySound(const SoundClip* clip, float volumeMultiplier = 1.0f);
    /// Ends all effects.
    void ResetAll();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    struct Playing {
        Ref<AudioSourceController> source;
        Subscription destroyed;
    };

    Task<> PlaySoundAsync(const SoundClip* clip, float volumeMultiplier);
    void ForgetCopy(const SoundClip* clip);

    const SoundSettings* _settings = nullptr;
    Ref<AudioSourceController> _musicAudioSource;
    /// Those that play, and those that are about to.
    std::unordered_map<const SoundClip*, int32_t> _clipToCount;
    std::unordered_map<int32_t, Playing> _instanceIdToSoundAudioSource;
};
