/*
 * Plain records that list their fields to a FieldVisitor under fixed names, for reading and
 * writing alike. They hold values only and compute or check nothing, so whoever sets them must
 * keep them sensible.
 */
#pragma once

#include "engine/core/Fields.h"

/// The player's statistics, options and tutorial step.
namespace NewModels {

struct UserStats {
    int32_t connectionCount = 0;
    float totalConnectionMinutes = 0.0f;
    float todayConnectionMinutes = 0.0f;
    // Both powers are stored results, not worked out here. The short game state copies them as
    // they stand, so they must be brought up to date before one is built.
    int64_t heroPower = 0;
    int64_t deathTreePower = 0;
    int32_t highestStageStep = 0;

    void Fields(FieldVisitor& fields) {
        fields("connectionCount", connectionCount)("totalConnectionMinutes", totalConnectionMinutes);
        fields("todayConnectionMinutes", todayConnectionMinutes)("heroPower", heroPower)("deathTreePower", deathTreePower);
        fields("highestStageStep", highestStageStep);
    }
};

// A new record is silent, with all switches off and no language, until real settings are filled
// in.
struct GameSettings {
    float musicVolume = 0.0f;
    float soundVolume = 0.0f;
    int32_t fps = 0;
    std::string language;
    int32_t cameraZoomMode = 0;
    bool vfxEnabled = false;
    bool floatingPopupEnabled = false;
    bool displayAcquiredEnabled = false;
    bool cameraShakerEnabled = false;
    int32_t cameraFollowMode = 0;
    bool autoPowerSaveEnabled = false;

    void Fields(FieldVisitor& fields) {
        fields("musicVolume", musicVolume)("soundVolume", soundVolume)("fps", fps)("language", language);
        fields("cameraZoomMode", cameraZoomMode)("vfxEnabled", vfxEnabled)("floatingPopupEnabled", floatingPopupEnabled);
        fields("displayAcquiredEnabled", displayAcquiredEnabled)("cameraShakerEnabled", cameraShakerEnabled);
        fields("cameraFollowMode", cameraFollowMode)("autoPowerSaveEnabled", autoPowerSaveEnabled);
    }
};

struct TutorialProgress {
    // Kept apart from the step: changing one doesn't change the other.
    bool isCompleted = false;
    int32_t currentStep = 0;

    void Fields(FieldVisitor& fields) { fields("isCompleted", isCompleted)("currentStep", currentStep); }
};

}
