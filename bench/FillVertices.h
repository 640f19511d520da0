#pragma once

#include "engine/render/DrawList.h"

#include <benchmark/benchmark.h>

#include <vector>

/// What everything that is drawn is measured against: writing as many corners, one after the other.
inline void FillVertices(benchmark::State& state, size_t count) {
    std::vector<DrawList::Vertex> vertices(count);
    int number = 0;
    for (auto _ : state) {
        ++number;
        for (DrawList::Vertex& vertex : vertices) {
            const float next = float(++number);
            vertex = {{next, next}, {next, next}, {}};
        }
        benchmark::DoNotOptimize(vertices.data());
        benchmark::ClobberMemory();
    }
}
