#include "bench/Ratio.h"
#include "engine/core/SharedState.h"

#include <algorithm>
#include <cstdio>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace {

struct Entry {
    std::string name;
    double limit;
    Ratio::Work work;
    Ratio::Work baseline;
    Figure::Measure measure;
};

std::vector<Entry>& GetEntries() {
    static std::vector<Entry> entries;
    return entries;
}

// Keeps the shortest time of every benchmark: whatever else the machine does can only make a run longer.
class Times : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override { return true; }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            if (run.run_type != Run::RT_Iteration) continue;
            const auto [place, isNew] = seconds.emplace(run.run_name.function_name, run.GetAdjustedCPUTime());
            if (!isNew) place->second = std::min(place->second, run.GetAdjustedCPUTime());
        }
    }

    std::map<std::string, double> seconds;
};

// Each of them begins in an empty house, like a test.
double MeasureOnce(const Entry& entry, bool isVerbose) {
    if (entry.measure) {
        SharedStateBase::ResetAll();
        return entry.measure();
    }
    benchmark::ClearRegisteredBenchmarks();
    for (const auto& [name, work] : {std::pair("work", entry.work), std::pair("baseline", entry.baseline)}) {
        const auto run = [work = work](benchmark::State& state) {
            SharedStateBase::ResetAll();
            work(state);
        };
        benchmark::RegisterBenchmark(name, run)->MinTime(0.02)->Repetitions(15)->Unit(benchmark::kMicrosecond);
    }
    Times times;
    benchmark::RunSpecifiedBenchmarks(&times);
    if (isVerbose) std::printf("%10.3f us against %10.3f us\n", times.seconds["work"], times.seconds["baseline"]);
    return times.seconds["work"] / times.seconds["baseline"];
}

// What seems too slow gets a second and a third chance, in case the machine was busy.
double Measure(const Entry& entry, bool isVerbose) {
    double best = MeasureOnce(entry, isVerbose);
    for (int chance = 1; chance < 3 && best > entry.limit; ++chance) best = std::min(best, MeasureOnce(entry, isVerbose));
    return best;
}

}

Ratio::Ratio(const char* name, double limit, Work work, Work baseline) {
    GetEntries().push_back({name, limit, work, baseline, nullptr});
}

Figure::Figure(const char* name, double limit, Measure measure) {
    GetEntries().push_back({name, limit, nullptr, nullptr, measure});
}

/// Prints a line for each benchmark whose name contains the argument: name, ratio, limit, and "ok" or "short".
/// With --times the measured times too.
int main(int count, char** arguments) {
    std::string_view filter;
    bool isVerbose = false;
    for (int i = 1; i < count; ++i) {
        if (std::string_view(arguments[i]) == "--times") isVerbose = true;
        else filter = arguments[i];
    }

    // Work and baseline take turns, so that a machine whose speed drifts slows both alike.
    char program[] = "barrowlight-bench";
    char interleaving[] = "--benchmark_enable_random_interleaving=true";
    char* options[] = {program, interleaving, nullptr};
    int optionCount = 2;
    benchmark::Initialize(&optionCount, options);

    bool isShort = false;
    for (const Entry& entry : GetEntries()) {
        if (entry.name.find(filter) == std::string::npos) continue;
        const double value = Measure(entry, isVerbose);
        const bool isOk = value <= entry.limit;
        isShort |= !isOk;
        std::printf("%-64s %8.3f  %8.3f  %s\n", entry.name.c_str(), value, entry.limit, isOk ? "ok" : "short");
        std::fflush(stdout);
    }
    return isShort ? 1 : 0;
}
