#pragma once

#include <benchmark/benchmark.h>

/// A benchmark here is a ratio: how much longer some work takes than a baseline measured in the same run, and
/// how large that may get. Declare one at namespace scope:
///
///     static const Ratio frame("frame of 10,000 components", 4.0, MeasureFrame, MeasureCalls);
///
/// A limit below 1 says that the work must be so much faster than the baseline.
class Ratio {
public:
    using Work = void (*)(benchmark::State&);

    Ratio(const char* name, double limit, Work work, Work baseline);
};

/// Something that is simply counted or timed, such as allocations in a steady frame.
class Figure {
public:
    using Measure = double (*)();

    Figure(const char* name, double limit, Measure measure);
};
