#include "bench/Ratio.h"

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

// Keeps the median time of every benchmark instead of printing tables.
class Times : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override { return true; }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            if (run.aggregate_name == "median") seconds[run.run_name.function_name] = run.GetAdjustedCPUTime();
        }
    }

    std::map<std::string, double> seconds;
};

}

Ratio::Ratio(const char* name, double limit, Work work, Work baseline) {
    GetEntries().push_back({name, limit, work, baseline, nullptr});
}

Figure::Figure(const char* name, double limit, Measure measure) {
    GetEntries().push_back({name, limit, nullptr, nullptr, measure});
}

/// Prints a line for each benchmark whose name contains the argument: name, ratio, limit, and "ok" or "short".
int main(int count, char** arguments) {
    const std::string_view filter = count > 1 ? arguments[1] : "";
    bool isShort = false;
    for (const Entry& entry : GetEntries()) {
        if (entry.name.find(filter) == std::string::npos) continue;
        double value = 0.0;
        if (entry.measure) {
            value = entry.measure();
        } else {
            benchmark::ClearRegisteredBenchmarks();
            // Interleaved, so that a machine whose speed drifts slows both alike.
            for (const auto& [name, work] : {std::pair("work", entry.work), std::pair("baseline", entry.baseline)}) {
                benchmark::RegisterBenchmark(name, work)->MinTime(0.05)->Repetitions(7)->ReportAggregatesOnly();
            }
            Times times;
            benchmark::RunSpecifiedBenchmarks(&times);
            value = times.seconds["work"] / times.seconds["baseline"];
        }
        const bool isOk = value <= entry.limit;
        isShort |= !isOk;
        std::printf("%-64s %8.3f  %8.3f  %s\n", entry.name.c_str(), value, entry.limit, isOk ? "ok" : "short");
        std::fflush(stdout);
    }
    return isShort ? 1 : 0;
}
