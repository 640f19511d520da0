/*
 * Writes an alert's message and dresses its two buttons, then handles their clicks. OnCreate
 * remembers how the buttons look at first, and UpdateUI falls back on that wherever the arguments
 * leave something out. Setup has to have stored the arguments before UpdateUI or a click on
 * confirm reads them.
 */
#include "ui/dialogs/UIAlert_Panel.h"

#include "engine/ui/Image.h"
#include "engine/ui/LocalizedText.h"
#include "framework/ui/UIAlert_PopupArgs.h"
#include "ui/popups/UIPopup.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

void UIAlert_Panel::Fields(FieldVisitor& fields) { fields("messageTxt", _messageTxt)("confirmBtn", _confirmBtn)("cancelBtn", _cancelBtn); }

void UIAlert_Panel::OnCreate() {
    // Taken before Dress changes anything; later, the texts and pictures of the last alert would
    // pass for the defaults.
    _confirmLook = GetLook(*_confirmBtn);
    _cancelLook = GetLook(*_cancelBtn);
}

void UIAlert_Panel::OnEnable() {
    _whileEnabled += _confirmBtn->GetButton().OnClickedEvent.Add([this] { HandleConfirmBtnClicked(); });
    _whileEnabled += _cancelBtn->GetButton().OnClickedEvent.Add([this] { ClosePopup(); });
}

UIAlert_Panel::Look UIAlert_Panel::GetLook(const UIButtonController& button) {
    const SceneObject& object = button.GetObject();
    const LocalizedText* text = button.GetTxt() ? button.GetTxt()->GetLocalize() : nullptr;
    const Image* image = object.GetComponent<Image>();
    // A button without a text gives an empty key, one without an image a null picture.
    return {text ? text->GetKey() : std::string(), image ? image->GetPicture() : nullptr, RectTransform::Of(object).GetAnchoredPosition()};
}

static void Dress(UIButtonController& button, const std::string& textKey, const Picture* picture, Vec2 position) {
    if (UITextController* text = button.GetTxt()) text->SetText(textKey, true);
    if (Image* image = button.GetObject().GetComponent<Image>()) {
        // While the button is off, its picture is that of rest, whatever the pointer is doing.
        button.GetButton().SetEnabled(false);
        image->SetPicture(picture);
        // The button ends up enabled, even if it was off before.
        button.GetButton().SetEnabled(true);
    }
    RectTransform::Of(button.GetObject()).SetAnchoredPosition(position);
}

void UIAlert_Panel::UpdateUI() {
    const UIAlert_PopupArgs& args = *_popupArgs;
    // An empty text in the arguments means the key the button had at first.
    const auto choose = [](const std::string& key, const Look& look) { return key.empty() ? look.textKey : key; };
    _messageTxt->SetText(args.MessageTextArgs);
    // Swapping exchanges only the pictures; texts and places stay. Without a cancel button,
    // confirm moves to (0, 40) instead of its own place.
    Dress(*_confirmBtn, choose(args.ConfirmText, _confirmLook), args.SwapButtonSprite ? _cancelLook.picture : _confirmLook.picture,
          args.HideCancelButton ? Vec2(0.0f, 40.0f) : _confirmLook.position);
    Dress(*_cancelBtn, choose(args.CancelText, _cancelLook), args.SwapButtonSprite ? _confirmLook.picture : _cancelLook.picture, _cancelLook.position);
    // Set at each update, so a button hidden by one alert comes back for the next.
    _cancelBtn->GetObject().SetActive(!args.HideCancelButton);
}

void UIAlert_Panel::HandleConfirmBtnClicked() {
    // Read before closing, like the action below: the arguments live only as long as they are
    // shown.
    const bool closes = _popupArgs->CloseOnConfirmed;
    // It closes first: the action may open this very dialog with something else to say.
    const auto onConfirmed = _popupArgs->OnConfirmed;
    // If the alert doesn't close on confirming, the action runs while it is still open.
    if (closes) ClosePopup();
    if (onConfirmed) onConfirmed();
}

void UIAlert_Panel::ClosePopup() { UIPopup::Of(GetObject()).Close(); }
