/*
 * Makes AudioSource known to the scene, with Play and Stop as actions by name, and has .opus files
 * loaded as SoundClip.
 */
#include "engine/audio/RegisterAudio.h"

#include "engine/assets/Assets.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/SoundClip.h"
#include "engine/scene/Classes.h"

void RegisterAudio(Classes& classes) {
    classes.Add<AudioSource>().Action("Play", &AudioSource::Play).Action("Stop", &AudioSource::Stop);
    Assets::Get().AddFileKind(".opus", [](const std::filesystem::path& file) { return std::make_unique<SoundClip>(file); });
}
