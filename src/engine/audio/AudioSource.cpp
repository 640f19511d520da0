/*
 * Holds numbers of playings and leaves the sounding to the one Audio object. _playing stands for
 * its own clip, with 0 for none, and _onTop for the one-shots. Playings can end by themselves, so
 * the numbers may be stale: Audio takes those without effect, and PlayOneShot sweeps them out.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/SoundClip.h"

#include <algorithm>

void AudioSource::Fields(FieldVisitor& fields) {
    fields("clip", _clip)("volume", _volume)("isLooping", _isLooping)("playsWhenEnabled", _playsWhenEnabled)("group", _group)("fade", _fade);
}

void AudioSource::SetVolume(float volume) {
    _volume = volume;
    Audio::Get().SetVolume(_playing, volume);
}

void AudioSource::Play() {
    if (!_clip) return StopOwnClip();
    _playing = Audio::Get().Play(*_clip, {.volume = _volume, .isLooping = _isLooping, .group = _group, .fadeIn = _fade, .instead = _playing});
}

void AudioSource::PlayOneShot(const SoundClip& clip, float volume) {
    std::erase_if(_onTop, [](uint32_t playing) { return !Audio::Get().IsPlaying(playing); });
    // The volume is fixed at the start: with 0.5 for the source and 0.4 here it plays at 0.2.
    _onTop.push_back(Audio::Get().Play(clip, {.volume = _volume * volume, .group = _group}));
}

void AudioSource::Stop() {
    StopOwnClip();
    for (const uint32_t playing : _onTop) Audio::Get().Stop(playing);
    _onTop.clear();
}

bool AudioSource::IsPlaying() const {
    const auto isPlaying = [](uint32_t playing) { return Audio::Get().IsPlaying(playing); };
    return isPlaying(_playing) || std::any_of(_onTop.begin(), _onTop.end(), isPlaying);
}

void AudioSource::OnEnable() {
    if (_playsWhenEnabled) Play();
}

void AudioSource::OnDisable() { StopOwnClip(); }

void AudioSource::StopOwnClip() {
    Audio::Get().Stop(_playing, _fade);
    // Without this the next Play would name a stopped playing as the one to replace.
    _playing = 0;
}
