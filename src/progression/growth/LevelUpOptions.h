#pragma once

#include "engine/core/Fields.h"

#include <vector>

/// How many levels one press buys, as the player can choose.
struct LevelUpOptions {
    struct Option {
        int32_t level = 0;

        void Fields(FieldVisitor& fields) { fields("level", level); }
    };

    std::vector<Option> options;

    void Fields(FieldVisitor& fields) { fields("options", options); }
};
