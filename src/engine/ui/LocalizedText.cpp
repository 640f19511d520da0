/*
 * Keeps the label on the same object showing the text of a key, with prefix and suffix around it.
 * Every setter ends in Refresh, which builds the whole text anew; the event of a changed language
 * calls it too, but only between OnEnable and OnDisable.
 */
#include "engine/ui/LocalizedText.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

void LocalizedText::Fields(FieldVisitor& fields) { fields("key", _key)("prefix", _prefix)("suffix", _suffix)("parameters", _parameters); }

void LocalizedText::SetKey(std::string_view key) {
    if (!key.empty()) _key = key;
    Refresh();
}

void LocalizedText::SetPrefix(std::string_view prefix) {
    _prefix = prefix;
    Refresh();
}

void LocalizedText::SetSuffix(std::string_view suffix) {
    _suffix = suffix;
    Refresh();
}

void LocalizedText::SetParameters(TextParameters parameters) {
    _parameters = std::move(parameters);
    Refresh();
}

void LocalizedText::SetParameter(const std::string& name, std::string value) {
    _parameters[name] = std::move(value);
    Refresh();
}

void LocalizedText::Refresh() {
    // Noted before the key is looked at, so that OnEnable doesn't take an empty key for an
    // outdated text.
    _language = Texts::GetLanguage();
    if (_key.empty()) return;
    if (Label* label = GetObject().GetComponent<Label>()) label->SetText(_prefix + Texts::Get(_key, _parameters) + _suffix);
}

void LocalizedText::OnCreate() {
    // A hidden label is read too.
    if (IsEnabled()) Refresh();
}

void LocalizedText::OnEnable() {
    // Somebody may have written another text by hand; that stays.
    if (_language != Texts::GetLanguage()) Refresh();
    _languageChanged = Texts::GetLanguageChangedEvent().Add([this] { Refresh(); });
}
