#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Label.h"
#include "engine/ui/Texts.h"

#include <optional>
#include <string>
#include <string_view>

/// Gives the label beside it a text from the tables, and a new one when the player chooses another language. Switched
/// off, it leaves the label alone until somebody sets a key.
class LocalizedText final : public Component {
public:
    using Needs = Label;

    const std::string& GetKey() const { return _key; }
    /// Shows the text at once, also while this is switched off. An empty key keeps the one before.
    void SetKey(std::string_view key);

    /// What stands before and behind the text, whatever that is, until it is changed.
    void SetPrefix(std::string_view prefix);
    void SetSuffix(std::string_view suffix);

    /// The values of "{Name}" in the text; one that is a key itself is shown translated. They stay for the next key.
    const TextParameters& GetParameters() const { return _parameters; }
    void SetParameters(TextParameters parameters);
    void SetParameter(const std::string& name, std::string value);

    void Refresh();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _languageChanged.Reset(); }

private:
    TextKey _key;
    std::string _prefix;
    std::string _suffix;
    TextParameters _parameters;
    /// In which the label was last written.
    std::optional<ELanguage> _language;
    Subscription _languageChanged;
};
