#pragma once

#include <cstdint>

/// How a modifier changes a stat.
enum class EStatModifierOperator : int32_t {
    None = 0,
    /// Is added to the base value.
    FlatAdd = 1,
    /// A fraction: 0.1 is ten per cent more. All of them are summed up first.
    PercentAdd = 2,
    /// A factor of its own: 1.2 raises by a fifth, 0.5 halves.
    PercentMult = 3,
};
