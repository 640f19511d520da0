/*
 * Enters the application manager, the sound classes and the settings types in the class registry
 * that the caller hands in, so one call makes all of them known.
 */
#include "app/RegisterApp.h"

#include "app/ApplicationManager.h"
#include "app/ApplicationSettings.h"
#include "app/settings/SettingManager.h"
#include "app/sound/AudioSourceController.h"
#include "app/sound/SoundManager.h"
#include "app/sound/SoundSettings.h"
#include "engine/scene/Classes.h"

void RegisterApp(Classes& classes) {
    classes.Add<ApplicationManager>();
    classes.Add<ApplicationSettings>();
    classes.Add<SettingManagerSettings>();
    classes.Add<SoundManager>();
    classes.Add<SoundSettings>();
    classes.Add<AudioSourceController>();
}
