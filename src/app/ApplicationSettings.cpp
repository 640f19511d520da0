/*
 * Names each field of the settings asset to the visitor; a field missing from this list would stay
 * unknown to it and keep its default from the header.
 */
#include "app/ApplicationSettings.h"

void ApplicationSettings::Fields(FieldVisitor& fields) {
    fields("unscaledTimeMessageSpawn", _unscaledTimeMessageSpawn);
    fields("defaultRenderFrameInterval", _defaultRenderFrameInterval)("powerSaveRenderFrameInterval", _powerSaveRenderFrameInterval);
    fields("powerSaveAutoActivationTime", _powerSaveAutoActivationTime)("powerSavePopupSpawn", _powerSavePopupSpawn);
    fields("termUrl", _termUrl)("privacyPolicyUrl", _privacyPolicyUrl)("communityUrl", _communityUrl);
    fields("stores", _stores.stores)("csEmail", _csEmail);
}
