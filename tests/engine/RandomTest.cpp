/*
 * Checks that Random repeats itself for a seed, keeps its bounds and spreads evenly.
 */
#include "engine/core/Random.h"

#include <gtest/gtest.h>

#include <array>

TEST(Random, GivesTheSameBattleForTheSameSeed) {
    Random::SetSeed(7);
    const uint64_t first = Random::NextBits();
    std::array<int, 3> counts{};
    // The upper bound is left out: 5, 6 and 7 come about 1000 times each, and an 8 would make
    // counts.at throw.
    for (int i = 0; i < 3000; ++i) ++counts.at(size_t(Random::Range(5, 8) - 5));
    for (const int count : counts) EXPECT_NEAR(count, 1000, 150);
    EXPECT_EQ(Random::Range(4, 4), 4);
    Random::SetSeed(7);
    EXPECT_EQ(Random::NextBits(), first);
}

TEST(Random, StaysWithinItsBoundsAndSpreadsEvenly) {
    double sum = 0.0;
    for (int i = 0; i < 20000; ++i) {
        const float value = Random::Range(-3.0f, 7.0f);
        ASSERT_TRUE(value >= -3.0f && value <= 7.0f);
        const float radius = glm::length(Random::InUnitDisc());
        ASSERT_LE(radius, 1.0f);
        sum += radius;
    }
    // Spread evenly over the area, the mean radius is 2/3; along the radius it would be 1/2.
    EXPECT_NEAR(sum / 20000, 2.0 / 3.0, 0.01) << "even over the area, not along the radius";
    EXPECT_LT(Random::Range(INT32_MIN, INT32_MAX), INT32_MAX);
}
