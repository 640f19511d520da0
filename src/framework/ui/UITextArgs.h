#pragma once

#include "engine/core/OrderedMap.h"
#include "records/values/LocalizedTextParam.h"

#include <string>
#include <vector>

class Picture;

/// The same as an author writes it into data.
struct SerializableUITextArgs {
    TextKey Text;
    bool Localize = false;
    std::vector<LocalizedTextParam> LocalizedTextParams;

    void Fields(FieldVisitor& fields) {
        fields("localize", Localize);
        // Only a key is looked for in the tables.
        if (Localize) fields("text", Text);
        else fields("text", static_cast<std::string&>(Text));
        fields("params", LocalizedTextParams);
    }
};

/// A text to be shown, as it is or by its key. What the game's operations refuse with, what locks hint at, and what
/// toasts, alerts and labels take.
struct UITextArgs {
    std::string Text;
    /// `Text` is a key of the text tables.
    bool Localize = false;
    /// For the "{Name}"s in the localised text.
    OrderedMap<std::string, std::string> ParameterValues;
    /// Whom or what it is about; only some toasts have a place for it.
    const Picture* Icon = nullptr;

    UITextArgs() = default;
    UITextArgs(std::string text, bool localize, OrderedMap<std::string, std::string> parameterValues = {})
        : Text(std::move(text)), Localize(localize), ParameterValues(std::move(parameterValues)) {}

    bool operator==(const UITextArgs&) const = default;

    /// Of several values for one parameter the last counts.
    static UITextArgs From(const SerializableUITextArgs& serializable) {
        UITextArgs args(serializable.Text, serializable.Localize);
        for (const LocalizedTextParam& param : serializable.LocalizedTextParams) args.ParameterValues[param.GetKey()] = param.GetValue();
        return args;
    }
};
