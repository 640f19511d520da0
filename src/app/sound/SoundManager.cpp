/*
 * Plays music on one lasting source and gives each effect an entity of its own, which is made
 * asynchronously. PlaySound takes a place in the clip's count before that entity exists; the end
 * of the entity, or a failed start, gives it back through ForgetCopy. Effects that have started
 * are kept by instance id until they are destroyed.
 */
#include "app/sound/SoundManager.h"

#include "app/sound/AudioSourceController.h"
#include "app/sound/SoundSettings.h"
#include "engine/audio/Audio.h"
#include "framework/entities/EntityManager.h"

#include <stdexcept>

void SoundManager::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("settings", _settings)("musicAudioSource", _musicAudioSource);
}

void SoundManager::OnCreate() {
    Singleton::OnCreate();
    Audio::Get().SetCopyLimit(_settings->GetDuplicatableSFXCount());
}

void SoundManager::PlayMusic(const SoundClip* clip, float volumeMultiplier, bool loop) {
    if (clip) _musicAudioSource->Play(*clip, volumeMultiplier, loop);
}

void SoundManager::PlaySound(const SoundClip* clip, float volumeMultiplier) {
    if (!clip) return;
    // Taken at once, so that those on their way count too.
    int32_t& count = _clipToCount[clip];
    // With a limit of 3, a fourth call finds 3 here and is dropped, not queued.
    if (count >= _settings->GetDuplicatableSFXCount()) return;
    ++count;
    PlaySoundAsync(clip, volumeMultiplier);
}

Task<> SoundManager::PlaySoundAsync(const SoundClip* clip, float volumeMultiplier) {
    Ref<WorldEntity> entity;
    try {
        entity = co_await EntityManager::NewEntityAsync(_settings->GetAudioSourceSpawnInfo(), &GetObject());
        if (!entity) throw std::runtime_error("SoundManager :: there is nothing to play from");
    } catch (...) {
        // Without this, three failed starts would use up a limit of 3 and silence the clip for
        // good.
        ForgetCopy(clip);
        throw;
    }
    auto& source = dynamic_cast<AudioSourceController&>(*entity);
    // The id is given first, since the map below is keyed by it.
    source.Initialize(EntityManager::GetNewInstanceId(), nullptr);
    Playing& playing = _instanceIdToSoundAudioSource[source.GetInstanceId()];
    playing.source = &source;
    playing.destroyed = source.OnDestroyedEvent.Add([this, clip](WorldEntity& ended) {
        ForgetCopy(clip);
        _instanceIdToSoundAudioSource.erase(ended.GetInstanceId());
    });
    // Played last, when the handler that gives the place back is already listening.
    source.PlayOneShot(*clip, volumeMultiplier);
}

void SoundManager::ForgetCopy(const SoundClip* clip) {
    const auto count = _clipToCount.find(clip);
    // From 3 to 2 the entry stays; from 1 to 0 it goes, so ended clips don't pile up in the map.
    if (count != _clipToCount.end() && --count->second <= 0) _clipToCount.erase(count);
}

void SoundManager::ResetAll() {
    // Destroying a source can run the handler that erases it from the map, which would upset a
    // loop over the map itself; hence the copy.
    std::vector<Ref<AudioSourceController>> sources;
    for (const auto& [id, playing] : _instanceIdToSoundAudioSource) sources.push_back(playing.source);
    for (const Ref<AudioSourceController>& source : sources) {
        if (source) source->Destroy();
    }
}
