/*
 * Adapts the common alert to the arguments it is opened with: title, ways to close, height and
 * layer. The rest goes to the panel, which keeps a pointer to the same arguments. Since one dialog
 * serves many alerts, each opening sets these anew instead of relying on the last one.
 */
#include "ui/dialogs/UIAlert.h"

#include "engine/ui/RectTransform.h"
#include "framework/ui/UIAlert_PopupArgs.h"
#include "ui/dialogs/UIAlert_Panel.h"
#include "ui/popups/UIPopup.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

void UIAlert::Fields(FieldVisitor& fields) { fields("panel", _panel); }

void UIAlert::OnCreate() {
    const UIPopup* popup = GetObject().GetComponentAbove<UIPopup>();
    // Taken once, before an alert can override the height.
    if (popup && popup->GetContents()) _height = popup->GetContents()->GetSize().y;
}

void UIAlert::OnPopupOpen(const UIPopupArgs& args) {
    const auto& alertArgs = dynamic_cast<const UIAlert_PopupArgs&>(args);
    UIPopup& popup = UIPopup::Of(GetObject());
    if (popup.GetTitleTxt()) popup.GetTitleTxt()->SetText(alertArgs.TitleText.empty() ? "Alert_Title" : alertArgs.TitleText, true);
    popup.SetEscapeCloseEnabled(alertArgs.EscapeCloseEnabled);
    if (popup.GetCloseBtn()) popup.GetCloseBtn()->GetObject().SetActive(!alertArgs.HideCloseButton);
    // A click beside the dialog follows the same permission as the escape key.
    if (UIButtonController* behind = popup.GetScreenDimmedBtn()) {
        if (alertArgs.EscapeCloseEnabled) behind->Enable();
        else behind->Disable();
    }
    if (RectTransform* contents = popup.GetContents()) {
        // An override of 600 makes the contents 600 high; the next alert, with 0, gets the
        // remembered height back. The width stays.
        contents->SetSize({contents->GetSize().x, alertArgs.OverrideHeight > 0.0f ? alertArgs.OverrideHeight : _height});
    }
    // It is drawn with whatever it was opened in.
    if (const SceneObject* container = GetObject().GetParent()) GetObject().SetLayerOfTree(container->GetLayer());
    // Setup has to come first, as UpdateUI reads the arguments through the pointer that it stores.
    _panel->Setup(alertArgs);
    _panel->UpdateUI();
}
