#pragma once

#include "engine/core/Guid.h"
#include "engine/core/Log.h"

/// An identifier in data, for what is named without being an asset of its own. A text that is no GUID gives the
/// empty one and a warning; loading goes on.
struct SerializableGuid : Guid {
    bool FromFieldText(std::string_view text) {
        if (Guid::FromFieldText(text)) return true;
        Log::Warning("Attempted to parse invalid GUID string '" + std::string(text) + "'. GUID will set to the empty GUID");
        *this = {};
        return true;
    }
};
