/*
 * Looks up texts by key in the present language and fills in their parameters. The first lookup
 * loads all tables below texts/ into one map; later ones only search it. Both languages stay in
 * the map, so a change of language reads nothing again and only raises the event. Tables also
 * check themselves as they are read and report what doesn't match.
 */
#include "engine/ui/Texts.h"

#include "engine/assets/Assets.h"
#include "engine/core/SharedState.h"
#include "engine/ui/TextTable.h"

#include <fmt/format.h>

#include <cctype>
#include <unordered_map>

void TextTable::Text::Fields(FieldVisitor& fields) { fields("ko", ko)("en", en); }

void TextTable::Fields(FieldVisitor& fields) { fields("texts", _texts); }

/// Whether it has a parameter, such as "{Count}", that the other one lacks.
static bool HasOwnParameter(std::string_view text, std::string_view other) {
    // Names are compared with their braces. An opening brace that is never closed doesn't count:
    // npos + 1 is 0, and the empty string is found in any other.
    for (size_t open = text.find('{'); open != std::string_view::npos; open = text.find('{', open + 1)) {
        const std::string_view rest = text.substr(open);
        if (other.find(rest.substr(0, rest.find('}') + 1)) == std::string_view::npos) return true;
    }
    return false;
}

void TextTable::OnFieldsRead() {
    for (const auto& [key, text] : _texts) {
        if (text.ko.empty() != text.en.empty()) Assets::Get().Report(GetPath(), "texts/" + key, "is there in one language only");
        // One language may do without a parameter. Where both have one of their own, one of them is misspelt.
        if (HasOwnParameter(text.ko, text.en) && HasOwnParameter(text.en, text.ko)) Assets::Get().Report(GetPath(), "texts/" + key, "has other parameters in each language");
    }
}

namespace {

// Keys are views and values are pointers into the loaded tables, which must therefore stay loaded
// and unchanged.
struct State {
    ELanguage language = ELanguage::Korean;
    Event<> onLanguageChanged;
    bool isRead = false;
    std::unordered_map<std::string_view, const TextTable::Text*> texts;
};

}

static SharedState<State> state;

// All tables at once: no screen should wait for its texts.
static void ReadTables() {
    // Set before loading, so that a lookup on the way doesn't start all over, and a missing key
    // doesn't read the tables again.
    state->isRead = true;
    Assets& assets = Assets::Get();
    for (const auto& entry : assets.GetEntries()) {
        // An entry is passed over when its path leads to another one.
        if (!entry->path.starts_with("texts/") || assets.Find(entry->path) != entry.get()) continue;
        const auto* table = dynamic_cast<const TextTable*>(assets.Load(*entry));
        if (!table) continue;
        for (const auto& [key, text] : table->GetTexts()) {
            // The first text of a key stays; a later one is only reported.
            if (!state->texts.emplace(key, &text).second) assets.Report(entry->path, "texts/" + key, "is there already");
        }
    }
}

static const std::string* Find(std::string_view key) {
    if (!state->isRead) ReadTables();
    const auto found = state->texts.find(key);
    if (found == state->texts.end()) return nullptr;
    return state->language == ELanguage::Korean ? &found->second->ko : &found->second->en;
}

ELanguage Texts::GetLanguage() { return state->language; }

void Texts::SetLanguage(ELanguage language) {
    if (state->language == language) return;
    state->language = language;
    state->onLanguageChanged();
}

Event<>& Texts::GetLanguageChangedEvent() { return state->onLanguageChanged; }

bool Texts::Has(std::string_view key) { return Find(key) != nullptr; }

// Goes through the text once, from brace to brace. What is filled in isn't searched again, so
// braces inside a value stay as they are. Without parameters the text comes back with its braces.
std::string Texts::Get(std::string_view key, const TextParameters& parameters) {
    const std::string* text = Find(key);
    if (!text) return std::string(key);
    if (parameters.empty()) return *text;

    std::string filled;
    std::string_view rest = *text;
    while (!rest.empty()) {
        const size_t open = rest.find('{');
        filled += rest.substr(0, open);
        if (open == std::string_view::npos) break;
        rest.remove_prefix(open);
        const size_t close = rest.find('}');
        // For "{Amount}" close is 7, so the name is the 6 characters after the brace.
        const std::string* value = close == std::string_view::npos ? nullptr : parameters.Find(std::string(rest.substr(1, close - 1)));
        // A value that is a key gives way to its text, whose own parameters are not filled.
        const std::string* translated = value ? Find(*value) : nullptr;
        std::string_view shown = translated ? *translated : value ? std::string_view(*value) : "{";
        // Numbers bring a blank of their own.
        if (shown.size() > 1 && shown.ends_with(' ') && std::isdigit(static_cast<unsigned char>(shown[shown.size() - 2]))) shown.remove_suffix(1);
        filled += shown;
        // Without a value only the brace is used up, and the name follows as plain text: an
        // unknown "{Foo}" shows unchanged.
        rest.remove_prefix(value ? close + 1 : 1);
    }
    return filled;
}

std::string Texts::FromNumber(double number) { return fmt::format("{:.15g}", number); }
// A float has its own version because as a double with 15 digits 0.1f would read
// 0.100000001490116; with 7 it reads 0.1.
std::string Texts::FromNumber(float number) { return fmt::format("{:.7g}", number); }

// Each opening bracket is followed by seven characters of empty bold markup, so the result can be
// longer than what was written.
std::string Texts::WithoutMarkup(std::string_view text) {
    std::string plain;
    for (const char character : text) {
        plain += character;
        // Followed by another tag, it begins none.
        if (character == '<') plain += "<b></b>";
    }
    return plain;
}
