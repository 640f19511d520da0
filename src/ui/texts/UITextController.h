#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/ui/Label.h"
#include "framework/ui/UITextArgs.h"

#include <string_view>

class LocalizedText;

/// Writes into the label beside it: texts as they are, or by their key where there is a LocalizedText too. A text as
/// it is stays when the player chooses another language.
class UITextController final : public Component {
public:
    using Needs = Label;

    /// Leaves the LocalizedText on: it writes its own text again when the language changes.
    void SetText(std::string_view text);
    /// By its key with the parameters that are there. Without a LocalizedText a key changes nothing.
    void SetText(std::string_view text, bool localize);
    void SetText(std::string_view text, bool localize, Color color);
    /// These replace all parameters.
    void SetText(const UITextArgs& args);
    void SetText(std::string_view text, bool localize, OrderedMap<std::string, std::string> parameters);
    void SetLocalizationParameterValues(OrderedMap<std::string, std::string> parameters);

    /// Together with the label, which isn't drawn then.
    void Enable();
    void Disable();

    Label& GetLabel() const;
    /// None on a label that only shows plain texts.
    LocalizedText* GetLocalize() const;
};
