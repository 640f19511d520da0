/*
 * Reads value curves from JSON and compares what they give at chosen steps with fixed numbers.
 * GetValues builds one curve of the asked type and collects its answers in the order of the steps.
 * Some JSON goes to both whole-number and floating-point curves, which shows where fractions are
 * dropped.
 */
#include "engine/core/JsonFields.h"
#include "framework/ValueCurves.h"

#include <gtest/gtest.h>

template <class Curve>
static auto GetValues(std::string_view json, std::vector<int32_t> steps) {
    Curve curve;
    FromJson(json, curve);
    std::vector<decltype(curve.GetValueAt(0))> values;
    for (const int32_t step : steps) values.push_back(curve.GetValueAt(step));
    return values;
}

TEST(ValueCurves, IncrementalCurves) {
    // The closing brace is left off, so that plain can end the object and multiplied can add
    // fields to it.
    const std::string line = R"({"MinStep": 1, "BaseValue": 100, "IncreaseValue": 10, "IncrementalStepInterval": 5, "IncrementalIncreaseValue": 2)";
    const std::string plain = line + "}";
    const std::string multiplied = line + R"(, "BaseMultiplier": 1, "IncreaseMultiplier": 0.1})";
    const std::vector<int32_t> steps = {0, 1, 2, 6, 7, 11, 12};

    // The increase is 10 for five steps and grows by 2 after each five: step 7 is 100 + 5 * 10 +
    // 12 = 162. Step 0 is below MinStep and gives 0.
    EXPECT_EQ(GetValues<IncrementalValueLong>(plain, steps), (std::vector<int64_t>{0, 100, 110, 150, 162, 210, 224}));
    // The multiplier grows by 0.1 a step: step 7 gives 162 * 1.6 = 259.2, cut to 259.
    EXPECT_EQ(GetValues<IncrementalValueLong>(multiplied, steps), (std::vector<int64_t>{0, 100, 121, 225, 259, 420, 470}));
    EXPECT_EQ(GetValues<IncrementalValueDouble>(plain, steps), (std::vector<double>{0, 100, 110, 150, 162, 210, 224}));
    // Here a step below the smallest gives the base value, not 0.
    EXPECT_EQ(GetValues<NewIncrementalValueDouble>(plain, {0, 1, 2}), (std::vector<double>{100, 100, 110}));

    const std::string half = R"({"MinStep": 0, "BaseValue": 3, "BaseMultiplier": 1.5})";
    // At MinStep the base value comes back without the multiplier: 3, not 4.5.
    EXPECT_EQ(GetValues<IncrementalValueInt>(half, {0, 1}), (std::vector<int32_t>{3, 4}));
    EXPECT_EQ(GetValues<IncrementalValueDouble>(half, {0, 1}), (std::vector<double>{3, 4.5}));

    // The inner curve is asked at step 3: 1 + 2. The outer one is 2 steps above its smallest: 120 * (1 + 3 * 2).
    const std::string nested = R"({"MinStep": 1, "BaseValue": 100, "IncreaseValue": 10, "BaseMultiplier": 1,
                                   "IncreaseMultiplier": {"MinStep": 1, "BaseValue": 1, "IncreaseValue": 1}})";
    EXPECT_EQ(GetValues<NestedIncrementalValueLong>(nested, {0, 1, 3}), (std::vector<int64_t>{100, 100, 840}));

    const std::string steep = R"({"BaseValue": 1, "IncreaseValue": 9000000000000000000, "IncrementalStepInterval": 1, "IncrementalIncreaseValue": 9})";
    // A sum too large for the type stops at its maximum instead of wrapping round.
    EXPECT_EQ(GetValues<IncrementalValueLong>(steep, {2'000'000'000}), (std::vector<int64_t>{INT64_MAX}));
}

TEST(ValueCurves, InverseCurves) {
    const std::string growing = R"({"MinStep": 1, "BaseValue": 100, "IncreaseValue": 10, "A": 1, "B": 1})";
    const std::vector<int32_t> steps = {0, 1, 2, 3, 4, 5, 6, 7};
    // The steps add 10, 13, 16, 19, 22 and 25, so the growth of 10 / 3 is cut to 3. With the
    // fraction kept, step 6 is 183.333 and not 180.
    EXPECT_EQ(GetValues<InverseValueLong>(growing, steps), (std::vector<int64_t>{0, 100, 110, 123, 139, 158, 180, 205}));
    EXPECT_NEAR(GetValues<InverseValueDouble>(growing, {6})[0], 183.333, 0.001);

    const std::string fading = R"({"MinStep": 1, "BaseValue": 100, "IncreaseValue": 1, "A": 0, "B": 0.5})";
    // After the first step the gains are below 1 and vanish in whole numbers.
    EXPECT_EQ(GetValues<InverseValueLong>(fading, {1, 2, 3, 4}), (std::vector<int64_t>{100, 101, 101, 101}));
}
