/*
 * Lists the settings menu's data for a field visitor: the rows, and the file that holds them with
 * its limits, popups and links.
 */
#include "net/services/GameSettingService.h"

// GameSettingData has no base class, so there are no inherited fields to list first.
void GameSettingData::Fields(FieldVisitor& fields) {
    fields("localizedName", localizedName)("type", type)("minValue", minValue)("maxValue", maxValue);
    fields("multiStateToggleValues", multiStateToggleValues);
}

void GameSettingServiceSettingsSo::Fields(FieldVisitor& fields) {
    GamerServiceSettingsTSo::Fields(fields);
    fields("gameSettings", _gameSettings)("fPSMax", _fPSMax)("supportedLanguages", _supportedLanguages);
    fields("languagePopupData", _languagePopupData)("powerSaveSpawnData", _powerSaveSpawnData);
    fields("powerSaveRenderFrameInterval", _powerSaveRenderFrameInterval)("ratePopupData", _ratePopupData);
    fields("termUrl", _termUrl)("privacyPolicyUrl", _privacyPolicyUrl);
}
