#pragma once

#include <cstdint>

/// What lies under the mouse, where that is the row of something that grows.
namespace PointedRow {

/// So many more of the thing; only of those that can be worn.
void Gain(int64_t amount);
/// To the target level of the TestManager. A title is won; a slot of the dice gets the ability that it names.
void SetLevel();

}
