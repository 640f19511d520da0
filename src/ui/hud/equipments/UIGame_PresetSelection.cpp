/*
 * Shows its own object on request and hides it when the overlay button is clicked, listening for
 * that click while it is enabled.
 */
#include "ui/hud/equipments/UIGame_PresetSelection.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/UIButtonController.h"

void UIGame_PresetSelection::Fields(FieldVisitor& fields) { fields("overlayBtn", _overlayBtn); }

void UIGame_PresetSelection::Show() { GetObject().SetActive(true); }

void UIGame_PresetSelection::OnEnable() {
    _clicked = _overlayBtn->GetButton().OnClickedEvent.Add([this] { GetObject().SetActive(false); });
}
