/*
 * Binds each input setting to the name under which a visitor reaches it; the defaults stand in the
 * header.
 */
#include "battle/input/InputSettings.h"

#include "engine/core/Fields.h"

void InputSettings::Fields(FieldVisitor& fields) {
    fields("initialDisable", _initialDisable)("escapeEnabled", _escapeEnabled)("cameraMoveEnabled", _cameraMoveEnabled)(
        "cameraMoveSensitivity", _cameraMoveSensitivity)("cameraZoomEnabled", _cameraZoomEnabled)("cameraZoomSensitivity", _cameraZoomSensitivity);
}
