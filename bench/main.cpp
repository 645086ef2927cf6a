// Runs the benchmarks, and checks the rules that must hold on any machine.
#include "allocations.h"
#include "battle.h"
#include <benchmark/benchmark.h>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <new>
#include <vector>

static size_t allocations;
size_t Allocations() { return allocations; }
// If these were inlined, g++ would warn that malloc() and free() don't match new and delete.
[[gnu::noinline]] void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}

[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, size_t) noexcept { std::free(memory); }

// Prints the results as usual, and keeps the medians.
class Report : public benchmark::ConsoleReporter {
public:
    Report() : ConsoleReporter(OO_None) {}
    std::map<std::string, Run> medians;
    void ReportRuns(const std::vector<Run>& runs) override {
        ConsoleReporter::ReportRuns(runs);
        for (const Run& run : runs)
            if (run.aggregate_name == "median")
                medians[run.run_name.function_name] = run;
    }
};

static bool Verdict(const char* rule, double value, bool kept) {
    std::printf("%s  %s: %.2f\n", kept ? "kept  " : "BROKEN", rule, value);
    return kept;
}

int main(int argc, char** argv) {
    // Runs the benchmarks alternately, so that other programs slow all of them equally.
    std::vector<char*> arguments(argv, argv + argc);
    char repetitions[] = "--benchmark_repetitions=9", turns[] = "--benchmark_enable_random_interleaving=true",
         shortly[] = "--benchmark_min_time=" MIN_TIME, brief[] = "--benchmark_display_aggregates_only=true";
    arguments.insert(arguments.begin() + 1, {repetitions, turns, shortly, brief});
    argc = int(arguments.size());
    benchmark::Initialize(&argc, arguments.data());
    const bool filtered = !benchmark::GetBenchmarkFilter().empty();
    Report report;
    benchmark::RunSpecifiedBenchmarks(&report);

    auto& medians = report.medians;
    if (filtered)
        return 0; // the rules need the results of all benchmarks
    double ratio = medians.at("PhysicsWorld").GetAdjustedCPUTime() / medians.at("Frame").GetAdjustedCPUTime();
    double allocated = medians.at("Frame").counters.at("allocations");
    double kills = medians.at("Frame").counters.at("kills") * 60;
    bool real = Verdict("the measured battle kills at least 5 enemies a second", kills, kills >= 5);
    bool fast = Verdict("a frame is 8 times faster than a physics world's step", ratio, ratio >= 8);
    // Not exactly 0, because a list may still grow once.
    bool steady = Verdict("a frame allocates nothing", allocated, allocated < 0.01);
    size_t left = TheBattle().End();
    bool tidy = Verdict("a run leaves no object behind", double(left), left == 0);
    return real && fast && steady && tidy ? 0 : 1;
}
