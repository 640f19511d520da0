/*
 * Computes the value of a designer's curve at a step. The incremental curves turn the step into a
 * distance from MinStep, take the plain line from GetLineAt and then apply their multiplier, while
 * InverseCurve adds up its increases one by one. The template bodies stand here, so the
 * instantiations at the end decide which number types other files can link against.
 */
#include "framework/ValueCurves.h"

#include "engine/core/Fields.h"
#include "engine/core/Math.h"

#include <algorithm>
#include <limits>

template <class T>
static T Truncate(double value) {
    if constexpr (std::is_same_v<T, double>) return value;
    else if constexpr (std::is_same_v<T, int32_t>) return ToInt32(value);
    else return ToInt64(value);
}

template <class T>
void IncrementalCurve<T>::Fields(FieldVisitor& fields) {
    fields("MinStep", MinStep)("BaseValue", BaseValue)("IncreaseValue", IncreaseValue);
    fields("IncrementalStepInterval", IncrementalStepInterval)("IncrementalIncreaseValue", IncrementalIncreaseValue);
}

template <class T>
T IncrementalCurve<T>::GetLineAt(int64_t stepsAboveMin) const {
    // A negative interval counts as 0, which means no growth of the increase and also avoids a
    // division by zero.
    const int64_t length = std::max(IncrementalStepInterval, 0);
    const int64_t intervals = length > 0 ? stepsAboveMin / length : 0;
    const int64_t rest = stepsAboveMin - intervals * length;
    if constexpr (std::is_same_v<T, double>) {
        double value = BaseValue;
        double increase = IncreaseValue;
        // With BaseValue 10, IncreaseValue 2, an interval of 5 and an increment of 1, step 12
        // above the minimum has two whole intervals and a rest of 2: 10 + 2 * 5 + 3 * 5 + 4 * 2 =
        // 43.
        for (int64_t i = 0; i < intervals; ++i) {
            value += increase * double(length);
            increase += IncrementalIncreaseValue;
        }
        return value + increase * double(rest);
    } else {
        // The same sum as the loop above without looping: over n whole intervals the increment is
        // added 0 + 1 + ... + (n - 1) times, which is n * (n - 1) / 2. For the numbers above,
        // growth is 1, whole is 5 * (2 * 2 + 1) = 25, and 10 + 25 + 4 * 2 = 43 again.
        const int64_t growth = SaturatingMultiply(IncrementalIncreaseValue, intervals * (intervals - 1) / 2);
        const int64_t whole = SaturatingMultiply(length, SaturatingAdd(SaturatingMultiply(IncreaseValue, intervals), growth));
        const int64_t increase = SaturatingAdd(IncreaseValue, SaturatingMultiply(IncrementalIncreaseValue, intervals));
        const int64_t value = SaturatingAdd(SaturatingAdd(BaseValue, whole), SaturatingMultiply(increase, rest));
        return static_cast<T>(std::clamp<int64_t>(value, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    }
}

template <class T, class Multiplier>
void MultipliedCurve<T, Multiplier>::Fields(FieldVisitor& fields) {
    IncrementalCurve<T>::Fields(fields);
    fields("BaseMultiplier", BaseMultiplier)("IncreaseMultiplier", IncreaseMultiplier);
}

template <class T, class Multiplier>
T MultipliedCurve<T, Multiplier>::GetValueAt(int32_t step) const {
    // Widened before subtracting, since the distance between two 32-bit steps may not fit into 32
    // bits.
    const int64_t steps = int64_t{step} - this->MinStep;
    if (steps < 0) return 0;
    if (steps == 0) return this->BaseValue;
    const T value = this->GetLineAt(steps);
    if (BaseMultiplier == 0) return value;
    // A line value of 14 two steps up, with multipliers 1.5 and 0.5, gives 14 * (1.5 + 0.5 * 2) =
    // 35.
    return Truncate<T>(Multiplier(value) * (BaseMultiplier + IncreaseMultiplier * Multiplier(steps)));
}

double NewIncrementalValueDouble::GetValueAt(int32_t step) const {
    return step < MinStep ? BaseValue : MultipliedCurve::GetValueAt(step);
}

void NestedIncrementalValueLong::Fields(FieldVisitor& fields) {
    IncrementalCurve::Fields(fields);
    fields("BaseMultiplier", BaseMultiplier)("IncreaseMultiplier", IncreaseMultiplier);
}

int64_t NestedIncrementalValueLong::GetValueAt(int32_t step) const {
    const int64_t steps = int64_t{step} - MinStep;
    if (steps <= 0) return BaseValue;
    const int64_t value = GetLineAt(steps);
    if (BaseMultiplier == 0.0) return value;
    // The inner curve gets the absolute step, so its own MinStep applies, not the distance from
    // this one's.
    return ToInt64(double(value) * (BaseMultiplier + IncreaseMultiplier.GetValueAt(step) * double(steps)));
}

template <class T>
void InverseCurve<T>::Fields(FieldVisitor& fields) {
    fields("MinStep", MinStep)("BaseValue", BaseValue)("IncreaseValue", IncreaseValue)("A", A)("B", B);
}

template <class T>
T InverseCurve<T>::GetValueAt(int32_t step) const {
    if (step < MinStep) return 0;
    T value = BaseValue;
    T increase = IncreaseValue;
    for (int64_t at = MinStep + 1; at <= step; ++at) {
        // The first increase is used as it stands; scaling begins with the second and divides A by
        // the absolute step. With MinStep 1, BaseValue 100, IncreaseValue 10, A 3 and B 0.5, step
        // 2 gives 110 and step 3 adds 10 * (3 / 3 + 0.5) = 15, so 125.
        if (at > MinStep + 1) increase = Truncate<T>(double(increase) * (A / double(at) + B));
        if constexpr (std::is_same_v<T, double>) value += increase;
        else value = SaturatingAdd(value, increase);
    }
    return value;
}

template class IncrementalCurve<int64_t>;
template class IncrementalCurve<int32_t>;
template class IncrementalCurve<double>;
template class MultipliedCurve<int64_t, double>;
template class MultipliedCurve<int32_t, float>;
template class MultipliedCurve<double, double>;
template class InverseCurve<int64_t>;
template class InverseCurve<double>;
