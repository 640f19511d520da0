#pragma once

#include <array>
#include <cstdint>
#include <limits>
#include <memory>
#include <vector>

class SoundCard;
class SoundClip;

/// What has a volume of its own.
enum class ESoundGroup { Effects, Music };

/// How a clip is played.
struct SoundPlay {
    float volume = 1.0f;
    bool isLooping = false;
    ESoundGroup group = ESoundGroup::Effects;
    /// Seconds in which it comes up to its volume.
    float fadeIn = 0.0f;
    /// A playing that this takes the place of: it fades out as this fades in.
    uint32_t instead = 0;
};

/// All that sounds now. It follows the clock, in real time; without a sound card nothing is heard, and everything
/// else is the same.
class Audio {
public:
    Audio();
    ~Audio();
    Audio(const Audio&) = delete;
    Audio& operator=(const Audio&) = delete;

    static Audio& Get();

    /// From here on it is heard, where there is a sound card.
    void Open();

    /// Gives a number by which this playing is known. It stays valid, without effect, when that has ended.
    uint32_t Play(const SoundClip& clip, const SoundPlay& how = {});
    void SetVolume(uint32_t playing, float volume);
    bool IsPlaying(uint32_t playing) const;
    /// Fades out; in the shortest time that makes no click, if not told otherwise.
    void Stop(uint32_t playing, float fadeOut = ShortestFade);
    static constexpr float ShortestFade = 0.05f;

    /// From 0 to 1, for all that is played in this group.
    void SetGroupVolume(ESoundGroup group, float volume) { _groupVolumes[size_t(group)] = volume; }
    /// So many copies of one effect are heard at once; more aren't played. It keeps a hundred hits from being one noise.
    void SetCopyLimit(int limit) { _copyLimit = limit; }

    /// Once a frame.
    void Run();

private:
    struct Voice {
        uint32_t id;
        const SoundClip* clip;
        SoundPlay how;
        double start;
        /// How far it is faded in, and where that goes, in shares a second.
        float fade;
        float fadeSpeed;
        /// Only once its clip is decoded; until then its time stands still.
        bool hasBegun = false;
        int channel = -1;
    };

    Voice* Find(uint32_t playing);
    bool IsOneTooMany(const SoundClip& clip, const SoundPlay& how) const;
    float GetVolume(const Voice& voice) const;
    void Begin(Voice& voice);
    /// False when it has ended.
    bool Advance(Voice& voice);
    /// Closes the sound card while there is nothing to hear: an open one works without end.
    void RestWhileSilent();
    /// Music takes much memory, so it is kept only while it plays.
    void ForgetIfLong(const SoundClip& clip);

    std::unique_ptr<SoundCard> _card;
    /// There was one at the start.
    bool _hasCard = false;
    double _lastHeard = 0.0;
    double _nextTry = 0.0;
    std::vector<Voice> _voices;
    uint32_t _lastId = 0;
    std::array<float, 2> _groupVolumes{1.0f, 1.0f};
    int _copyLimit = std::numeric_limits<int>::max();
};
