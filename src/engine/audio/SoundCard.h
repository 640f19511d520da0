#pragma once

#include <memory>
#include <unordered_map>

class SoundClip;

/// What sounds are heard through: a few loops and a few dozen others at once, each on a channel.
class SoundCard {
public:
    /// None where there is no sound card.
    static std::unique_ptr<SoundCard> Open();
    ~SoundCard();
    SoundCard(const SoundCard&) = delete;
    SoundCard& operator=(const SoundCard&) = delete;

    /// Decodes the clip in the background where that wasn't done yet. True once it can be played.
    bool Prepare(const SoundClip& clip);
    /// Then it can't be closed.
    bool IsDecoding() const { return _decoding.use_count() > 1; }
    /// Forgets what was decoded, and ends what still plays it.
    void Forget(const SoundClip& clip) { _sounds.erase(&clip); }

    /// Gives the channel; -1 where none is free. Volumes go from 0 to 1.
    int Play(const SoundClip& clip, bool isLooping, float volume);
    void SetVolume(int channel, float volume);
    void Stop(int channel);

private:
    struct Sound;

    SoundCard() = default;

    std::unordered_map<const SoundClip*, std::shared_ptr<Sound>> _sounds;
    /// Held by all who do it.
    std::shared_ptr<void> _decoding = std::make_shared<char>();
};
