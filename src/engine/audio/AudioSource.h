#pragma once

#include "engine/audio/Audio.h"
#include "engine/scene/Component.h"

#include <vector>

/// Sounds from an object: one clip of its own, which can loop, and others on top of it. When the object is hidden or
/// gone its own clip ends; the others are short, and ring out.
class AudioSource final : public Component {
public:
    const SoundClip* GetClip() const { return _clip; }
    /// What the next Play plays.
    void SetClip(const SoundClip* clip) { _clip = clip; }
    void SetLooping(bool isLooping) { _isLooping = isLooping; }
    float GetVolume() const { return _volume; }
    /// For its own clip, also while that plays, and for the others that begin from now on.
    void SetVolume(float volume);

    /// From the beginning. What it played before fades out as the new clip fades in.
    void Play();
    void PlayOneShot(const SoundClip& clip, float volume = 1.0f);
    void Stop();
    bool IsPlaying() const;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void StopOwnClip();

    const SoundClip* _clip = nullptr;
    float _volume = 1.0f;
    bool _isLooping = false;
    bool _playsWhenEnabled = false;
    ESoundGroup _group = ESoundGroup::Effects;
    /// Seconds to fade in and out.
    float _fade = 0.0f;

    uint32_t _playing = 0;
    std::vector<uint32_t> _onTop;
};
