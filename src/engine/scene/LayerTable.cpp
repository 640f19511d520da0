/*
 * Translates between layer names and numbers, and keeps for each layer a set of bits for those it
 * meets. After the fields are read, OnFieldsRead checks the numbers and builds these sets from the
 * named pairs. Masks use the engine's table for their text in both directions.
 */
#include "engine/scene/LayerTable.h"

#include "engine/core/Numbers.h"
#include "engine/Engine.h"

LayerTable& LayerTable::Get() { return Engine::Get().GetLayers(); }

std::optional<int> LayerTable::Find(std::string_view name) const {
    // A number out of range ends the search here; it isn't tried as a name.
    if (const std::optional<int> layer = ParseNumber<int>(name)) return *layer >= 0 && *layer < Count ? layer : std::nullopt;
    for (const auto& [known, number] : _names) {
        if (known == name) return number;
    }
    return std::nullopt;
}

int LayerTable::Require(std::string_view name) const {
    if (const std::optional<int> layer = Find(name)) return *layer;
    throw std::logic_error("LayerTable :: layers.json has no layer \"" + std::string(name) + "\"");
}

std::string LayerTable::GetName(int layer) const {
    for (const auto& [name, number] : _names) {
        if (number == layer) return name;
    }
    return std::to_string(layer);
}

void LayerTable::OnFieldsRead() {
    // This comes first because the numbers serve below as indices and shift counts.
    for (const auto& [name, number] : _names) {
        if (number < 0 || number >= Count) throw ReadError("names/" + name + ": layers go from 0 to " + std::to_string(Count - 1));
    }
    // Clears the constructor's default too: without pairs, no layers meet.
    _meetings.fill(0);
    for (const auto& [first, second] : _pairs) {
        const std::optional<int> a = Find(first);
        const std::optional<int> b = Find(second);
        if (!a || !b) throw ReadError("meetings: there is no layer \"" + (a ? second : first) + "\"");
        // For layers 9 and 10, entry 9 gets bit 10 and entry 10 gets bit 9.
        _meetings[static_cast<size_t>(*a)] |= 1u << *b;
        _meetings[static_cast<size_t>(*b)] |= 1u << *a;
    }
}

std::string LayerMask::ToFieldText() const {
    std::string text;
    for (int layer = 0; layer < LayerTable::Count; ++layer) {
        if (bits >> layer & 1) text += (text.empty() ? "" : "|") + LayerTable::Get().GetName(layer);
    }
    return text;
}

bool LayerMask::FromFieldText(std::string_view text) {
    uint32_t read = 0;
    while (!text.empty()) {
        const size_t end = std::min(text.find('|'), text.size());
        const std::optional<int> layer = LayerTable::Get().Find(text.substr(0, end));
        if (!layer) return false;
        read |= 1u << *layer;
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    // Assigned last, so an unknown layer leaves the mask unchanged.
    bits = read;
    return true;
}
