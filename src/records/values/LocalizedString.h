#pragma once

#include "engine/core/Fields.h"

#include <string>

/// A name in data: the plain one, by which code knows the thing, and the key of the text that players see.
struct LocalizedString {
    std::string str;
    TextKey strKey;

    void Fields(FieldVisitor& fields) { fields("str", str)("strKey", strKey); }
};
