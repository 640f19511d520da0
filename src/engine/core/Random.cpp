/*
 * Steps one shared 64-bit state and scrambles it into bits, which the other functions shape into
 * fractions, ranges and points; the order of calls thus decides what each one gets.
 */
#include "engine/core/Random.h"

#include "engine/core/SharedState.h"

#include <cmath>
#include <utility>

namespace Random {

namespace {
struct Source {
    uint64_t state = 0x9E3779B97F4A7C15;
};
}

static SharedState<Source> source;

void SetSeed(uint64_t seed) { source->state = seed; }

// SplitMix64: small, fast, and good from any seed.
uint64_t NextBits() {
    uint64_t bits = source->state += 0x9E3779B97F4A7C15;
    bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
    bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
    return bits ^ (bits >> 31);
}

double Unit() { return double(NextBits() >> 11) * 0x1p-53; }

float Range(float from, float to) {
    const double share = double(NextBits() >> 40) / double((1 << 24) - 1);
    return static_cast<float>(from + (double(to) - from) * share);
}

int32_t Range(int32_t from, int32_t to) {
    if (from == to) return from;
    // The lower bound stays the one that can come out: (5, 2) gives 2 to 4.
    if (from > to) std::swap(from, to);
    const uint64_t count = uint64_t(int64_t(to) - from);
    // The high half of the 128-bit product: bits of 2^63 with a count of 6 give 3.
    return static_cast<int32_t>(from + int64_t((__uint128_t(NextBits()) * count) >> 64));
}

Vec2 InUnitDisc() {
    // Without the root, points would crowd at the centre: half the radius holds only a quarter of
    // the area.
    const double radius = std::sqrt(Unit());
    const double angle = Unit() * 6.283185307179586;
    return {static_cast<float>(radius * std::cos(angle)), static_cast<float>(radius * std::sin(angle))};
}

}
