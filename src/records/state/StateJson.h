#pragma once

#include "engine/core/JsonFields.h"

/// A state from its JSON text. What can't be read as what it should be is logged and keeps its first value; the rest
/// is loaded. Throws ReadError for a text that is no JSON object, and when a whole branch, such as the hero, can't be
/// read: a player who went on with that would lose too much. `skipped` counts what couldn't be read.
template <Record State>
State ReadStateJson(std::string_view text, int* skipped = nullptr);

namespace StateJsonDetail {
void Report(const std::string& place, const std::string& problem);
}

template <Record State>
State ReadStateJson(std::string_view text, int* skipped) {
    State state;
    FromJson(text, state, [skipped](const std::string& place, const std::string& problem) {
        StateJsonDetail::Report(place, problem);
        if (skipped) ++*skipped;
    });
    return state;
}
