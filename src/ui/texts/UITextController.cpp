/*
 * Sends a text either straight into the Label or, as a key, into the LocalizedText beside it. The
 * overloads with a colour, parameters or a UITextArgs end in the one with the localize flag, which
 * makes that choice.
 */
#include "ui/texts/UITextController.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/LocalizedText.h"

Label& UITextController::GetLabel() const { return *Ref<Label>(GetObject().GetComponent<Label>()); }
LocalizedText* UITextController::GetLocalize() const { return GetObject().GetComponent<LocalizedText>(); }

void UITextController::SetText(std::string_view text) { GetLabel().SetText(text); }

void UITextController::SetText(std::string_view text, bool localize) {
    LocalizedText* localized = GetLocalize();
    if (localize) {
        if (localized) localized->SetKey(text);
        return;
    }
    // Switched off first, or it would write its own text over this one when the language changes.
    if (localized) localized->SetEnabled(false);
    SetText(text);
}

void UITextController::SetText(std::string_view text, bool localize, Color color) {
    SetText(text, localize);
    // The label is coloured in either case, even when a key found no LocalizedText.
    GetLabel().SetColor(color);
}

void UITextController::SetText(const UITextArgs& args) { SetText(args.Text, args.Localize, args.ParameterValues); }

void UITextController::SetText(std::string_view text, bool localize, OrderedMap<std::string, std::string> parameters) {
    // The parameters go in before the key that uses them; for a plain text they are dropped.
    if (localize) SetLocalizationParameterValues(std::move(parameters));
    SetText(text, localize);
}

void UITextController::SetLocalizationParameterValues(OrderedMap<std::string, std::string> parameters) {
    if (LocalizedText* localized = GetLocalize()) localized->SetParameters(std::move(parameters));
}

void UITextController::Enable() {
    SetEnabled(true);
    GetLabel().SetEnabled(true);
}

void UITextController::Disable() {
    SetEnabled(false);
    GetLabel().SetEnabled(false);
}
