/*
 * Plays clips through the AudioSource of its own object, which OnCreate looks up, so nothing may
 * be played or stopped before that.
 */
#include "app/sound/AudioSourceController.h"

#include "engine/audio/SoundClip.h"

void AudioSourceController::OnCreate() {
    WorldEntity::OnCreate();
    _audioSource = GetObject().GetComponent<AudioSource>();
}

void AudioSourceController::Play(const SoundClip& clip, float volume, bool loop) {
    _clip = &clip;
    _audioSource->SetClip(&clip);
    _audioSource->SetVolume(volume);
    _audioSource->SetLooping(loop);
    _audioSource->Play();
}

void AudioSourceController::PlayOneShot(const SoundClip& clip, float volume) {
    _clip = &clip;
    _audioSource->PlayOneShot(clip, volume);
    // A clip of 1.5 seconds ends the entity 1.5 seconds from now; the source isn't asked whether
    // it has finished.
    StartRoutine(LifeSpanRoutine(static_cast<float>(clip.GetLength())));
}

Routine AudioSourceController::LifeSpanRoutine(float seconds) {
    co_await Seconds(seconds);
    Destroy();
}
