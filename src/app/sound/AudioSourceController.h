#pragma once

#include "engine/audio/AudioSource.h"
#include "framework/entities/WorldEntity.h"

class SoundClip;

/// An effect of the SoundManager, which ends with its clip, or the one source of its music, which stays.
class AudioSourceController final : public WorldEntity {
public:
    using Needs = AudioSource;

    const SoundClip* GetClip() const { return _clip; }

    /// In place of what it played before.
    void Play(const SoundClip& clip, float volume, bool loop);
    /// Once, on top of that. The entity goes when the clip has ended, in game time.
    void PlayOneShot(const SoundClip& clip, float volume);
    void Stop() { _audioSource->Stop(); }

    void OnCreate() override;

private:
    Routine LifeSpanRoutine(float seconds);

    Ref<AudioSource> _audioSource;
    const SoundClip* _clip = nullptr;
};
