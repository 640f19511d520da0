#pragma once

#include "engine/core/Math.h"

#include <cstdint>

/// The one source of chance on the main thread. The same seed gives the same battle.
namespace Random {

void SetSeed(uint64_t seed);
uint64_t NextBits();

/// Both ends can come out.
float Range(float from, float to);
/// From `from` up to but not including `to`; equal bounds give that bound.
int32_t Range(int32_t from, int32_t to);
/// From 0 up to but not including 1.
double Unit();
Vec2 InUnitDisc();

}
