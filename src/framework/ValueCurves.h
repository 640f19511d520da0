#pragma once

#include <cstdint>

class FieldVisitor;

/// A quantity that grows with a level or step: costs, damage, rewards, an enemy's strength. Designers write these
/// curves into data; code asks for the value at a step.
template <class T>
class IStepValue {
public:
    virtual ~IStepValue() = default;
    virtual T GetValueAt(int32_t step) const = 0;
};

/// The growing line below all incremental curves: from BaseValue at MinStep, IncreaseValue more with each step,
/// and this increase itself grows after every IncrementalStepInterval steps. An interval of 0 leaves it as it is.
template <class T>
class IncrementalCurve : public IStepValue<T> {
public:
    int32_t MinStep = 0;
    T BaseValue = 0;
    T IncreaseValue = 0;
    int32_t IncrementalStepInterval = 0;
    T IncrementalIncreaseValue = 0;

    void Fields(FieldVisitor& fields);

protected:
    T GetLineAt(int64_t stepsAboveMin) const;
};

/// The line times a multiplier that grows with each step, from the second step on. A BaseMultiplier of 0 switches
/// it off. Below MinStep there is nothing.
template <class T, class Multiplier>
class MultipliedCurve : public IncrementalCurve<T> {
public:
    Multiplier BaseMultiplier = 0;
    Multiplier IncreaseMultiplier = 0;

    void Fields(FieldVisitor& fields);
    T GetValueAt(int32_t step) const override;
};

class IncrementalValueLong final : public MultipliedCurve<int64_t, double> {};
class IncrementalValueInt final : public MultipliedCurve<int32_t, float> {};
class IncrementalValueDouble final : public MultipliedCurve<double, double> {};

/// Keeps its BaseValue below MinStep.
class NewIncrementalValueDouble final : public MultipliedCurve<double, double> {
public:
    double GetValueAt(int32_t step) const override;
};

/// Its multiplier grows by a curve of its own, asked at the same step. Keeps its BaseValue below MinStep.
class NestedIncrementalValueLong final : public IncrementalCurve<int64_t> {
public:
    double BaseMultiplier = 0.0;
    NewIncrementalValueDouble IncreaseMultiplier;

    void Fields(FieldVisitor& fields);
    int64_t GetValueAt(int32_t step) const override;
};

/// Each increase is the one before times (A / step + B): with B = 1 a growth that levels off.
template <class T>
class InverseCurve : public IStepValue<T> {
public:
    int64_t MinStep = 0;
    T BaseValue = 0;
    T IncreaseValue = 0;
    double A = 0.0;
    double B = 0.0;

    void Fields(FieldVisitor& fields);
    T GetValueAt(int32_t step) const override;
};

class InverseValueLong final : public InverseCurve<int64_t> {};
class InverseValueDouble final : public InverseCurve<double> {};
