/*
 * Keeps each sound that plays as a voice with its own fade and start time, whether or not a sound
 * card is open. Play adds a voice, Stop turns its fade downwards, and Run moves all voices on and
 * drops those that have ended. As the end is told by the clock and not by the card, the card can
 * be closed in silence and opened again while voices go on.
 */
#include "engine/audio/Audio.h"

#include "engine/audio/SoundCard.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Time.h"
#include "engine/Engine.h"

#include <algorithm>
#include <cmath>

// Longer clips are music.
static constexpr double LongestKept = 10.0;
// In seconds without a voice above volume 0, after which the card is closed.
static constexpr double LongestSilence = 10.0;
// Another program may have the sound card to itself for a while.
static constexpr double TimeBetweenTries = 5.0;

Audio::Audio() = default;
Audio::~Audio() = default;

Audio& Audio::Get() { return Engine::Get().GetAudio(); }

void Audio::Open() {
    _card = SoundCard::Open();
    // Remembers whether there was a card at the start. _card is also null while it rests, and Run
    // tries to reopen it only if this is set.
    _hasCard = _card != nullptr;
}

uint32_t Audio::Play(const SoundClip& clip, const SoundPlay& how) {
    // 0 tells the caller that too many copies play already.
    if (IsOneTooMany(clip, how)) return 0;
    // A fade of 2 seconds starts at 0 and rises by 0.5 a second; without one the voice starts at 1
    // and stays there.
    const bool isFadedIn = how.fadeIn <= 0.0f;
    Voice& voice = _voices.emplace_back(Voice{
        .id = ++_lastId, .clip = &clip, .how = how, .start = 0.0, .fade = isFadedIn ? 1.0f : 0.0f, .fadeSpeed = isFadedIn ? 0.0f : 1.0f / how.fadeIn});
    Begin(voice);
    return voice.id;
}

bool Audio::IsOneTooMany(const SoundClip& clip, const SoundPlay& how) const {
    // Loops and the other groups have no limit.
    if (how.isLooping || how.group != ESoundGroup::Effects) return false;
    const auto isCopy = [&](const Voice& voice) { return voice.clip == &clip && !voice.how.isLooping && voice.how.group == how.group; };
    return std::count_if(_voices.begin(), _voices.end(), isCopy) >= _copyLimit;
}

void Audio::SetVolume(uint32_t playing, float volume) {
    if (Voice* voice = Find(playing)) voice->how.volume = volume;
}

bool Audio::IsPlaying(uint32_t playing) const {
    return std::any_of(_voices.begin(), _voices.end(), [&](const Voice& voice) { return voice.id == playing; });
}

void Audio::Stop(uint32_t playing, float fadeOut) {
    // The voice stays in the list until Advance finds it silent. A fadeOut of 2 gives -0.5 a
    // second; the lower bound keeps 0 from being a divisor.
    if (Voice* voice = Find(playing)) voice->fadeSpeed = -1.0f / std::max(fadeOut, ShortestFade);
}

void Audio::Run() {
    if (_hasCard) RestWhileSilent();
    // Moves on only past a voice that stays, because erasing one shifts the next into its place.
    for (size_t i = 0; i < _voices.size();) {
        if (Advance(_voices[i])) {
            ++i;
            continue;
        }
        const SoundClip& clip = *_voices[i].clip;
        _voices.erase(_voices.begin() + std::ptrdiff_t(i));
        // Called after the erase, so the ended voice doesn't count as a user of its clip.
        ForgetIfLong(clip);
    }
}

Audio::Voice* Audio::Find(uint32_t playing) {
    const auto voice = std::find_if(_voices.begin(), _voices.end(), [&](const Voice& known) { return known.id == playing; });
    return voice == _voices.end() ? nullptr : &*voice;
}

// Halfway through a crossfade each piece has a factor of about 0.707, and the squares of both add
// up to 1.
float Audio::GetVolume(const Voice& voice) const {
    // Two pieces of music that cross along a sine are together as loud as one.
    const float fade = std::sin(voice.fade * 1.5707963f);
    return std::clamp(voice.how.volume * _groupVolumes[size_t(voice.how.group)] * fade, 0.0f, 1.0f);
}

void Audio::Begin(Voice& voice) {
    // Until the clip is ready the voice waits and Advance tries again. The sound it replaces plays
    // on meanwhile, which avoids a gap.
    if (_card && !_card->Prepare(*voice.clip)) return;
    voice.hasBegun = true;
    voice.start = Time::RealNow();
    Stop(voice.how.instead, voice.how.fadeIn);
    if (_card) voice.channel = _card->Play(*voice.clip, voice.how.isLooping, GetVolume(voice));
}

bool Audio::Advance(Voice& voice) {
    if (!voice.hasBegun) {
        if (voice.fadeSpeed >= 0.0f) {
            Begin(voice);
            return true;
        }
        // Stopped before it began: it makes no sound, but the one it was to replace ends all the
        // same.
        Stop(voice.how.instead, voice.how.fadeIn);
        return false;
    }
    voice.fade = std::clamp(voice.fade + voice.fadeSpeed * Time::RealDelta(), 0.0f, 1.0f);
    // The speed is tested too, since a voice that fades in may also stand at 0.
    if (voice.fade <= 0.0f && voice.fadeSpeed < 0.0f) {
        if (voice.channel >= 0) _card->Stop(voice.channel);
        return false;
    }
    if (!voice.how.isLooping && Time::RealNow() >= voice.start + voice.clip->GetLength()) return false;
    if (voice.channel >= 0) _card->SetVolume(voice.channel, GetVolume(voice));
    return true;
}

void Audio::RestWhileSilent() {
    if (std::any_of(_voices.begin(), _voices.end(), [this](const Voice& voice) { return GetVolume(voice) > 0.0f; })) _lastHeard = Time::RealNow();
    // A card that is still decoding is kept open, however long the silence.
    const bool isNeeded = Time::RealNow() < _lastHeard + LongestSilence || (_card && _card->IsDecoding());
    // Leaves when the card is already as it should be, or when the last failed try was too recent.
    if (isNeeded == (_card != nullptr) || (isNeeded && Time::RealNow() < _nextTry)) return;
    _card = isNeeded ? SoundCard::Open() : nullptr;
    if (isNeeded && !_card) {
        _nextTry = Time::RealNow() + TimeBetweenTries;
        return;
    }
    for (Voice& voice : _voices) {
        // Channels belong to the card that was open before, so their numbers mean nothing to the
        // next one.
        voice.channel = -1;
        // A loop is heard again, from its start.
        if (isNeeded && voice.how.isLooping) voice.hasBegun = false;
    }
}

void Audio::ForgetIfLong(const SoundClip& clip) {
    if (!_card || clip.GetLength() <= LongestKept) return;
    // Another voice may still play the same clip; then it is kept until the last one ends.
    if (std::none_of(_voices.begin(), _voices.end(), [&](const Voice& voice) { return voice.clip == &clip; })) _card->Forget(clip);
}
