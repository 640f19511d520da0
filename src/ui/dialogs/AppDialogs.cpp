/*
 * Wires the buttons of the small quit and update dialogs. When a dialog opens, UIAppDialog has its
 * panel draw itself. The quit and update panels listen while they are enabled and let go in
 * OnDisable, so enabling them again adds no second handler.
 */
#include "ui/dialogs/AppDialogs.h"

#include "engine/Engine.h"
#include "engine/platform/Device.h"
#include "engine/scene/SceneObject.h"
#include "ui/popups/UIPopup.h"
#include "ui/widgets/UIButtonController.h"

void UIAppDialog::Fields(FieldVisitor& fields) { fields("panel", _panel); }
void UIAppDialog::OnPopupOpen(const UIPopupArgs&) { _panel->UpdateUI(); }

void UIAppQuitPanel::Fields(FieldVisitor& fields) { fields("quitBtn", _quitBtn)("cancelBtn", _cancelBtn); }

void UIAppQuitPanel::OnEnable() {
    _whileEnabled += _quitBtn->GetButton().OnClickedEvent.Add([] { Engine::Get().Quit(); });
    // The panel doesn't know its dialog beforehand: it looks up the popup it lies in when it is
    // clicked.
    _whileEnabled += _cancelBtn->GetButton().OnClickedEvent.Add([this] { UIPopup::Of(GetObject()).Close(); });
}

void UIAppUpdatePanel::Fields(FieldVisitor& fields) { fields("updateBtn", _updateBtn)("storeUrl", _storeUrl); }

void UIAppUpdatePanel::OnEnable() {
    // The address is read from the field at the click, not when the handler is added.
    _updateClicked = _updateBtn->GetButton().OnClickedEvent.Add([this] { Device::OpenLink(_storeUrl); });
}

void UIBetaPanel::Fields(FieldVisitor& fields) { fields("openUrlBtn", _openUrlBtn); }
