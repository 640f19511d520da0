/*
 * Times the preparation of the interface without running any frames, once untouched and once with
 * a label that changes before each turn. Both are compared with writing as many vertices as the
 * interface draws. Classes are registered and assets opened before the interface is made, since it
 * is built from prefabs.
 */
#include "bench/Allocations.h"
#include "bench/FillVertices.h"
#include "bench/FullInterface.h"
#include "bench/Ratio.h"
#include "engine/assets/Assets.h"
#include "engine/Engine.h"
#include "engine/render/Pictures.h"
#include "engine/ui/Interface.h"
#include "startup/RegisterAll.h"

#include <filesystem>
#include <optional>

namespace {

/// The interface alone.
class Menu {
public:
    Menu() {
        RegisterAll(_engine.GetClasses());
        _engine.GetAssets().Open(Assets::FindFolder());
        Pictures::SetCacheFolder(std::filesystem::temp_directory_path() / "barrowlight-bench");
        _interface.emplace();
    }

    void Prepare() { _engine.GetInterface().Prepare(); }
    void Change() { _interface->Change(); }
    size_t CountVertices() const { return _interface->Draw().GetVertices().size(); }

private:
    // Has to outlive the interface, whose pointers lead into its scene, and so comes first.
    Engine _engine{Clock::EKind::Virtual};
    std::optional<FullInterface> _interface;
};

void PrepareStill(benchmark::State& state) {
    Menu menu;
    // Nothing changes between the turns, so this is the price of finding that out.
    for (auto _ : state) menu.Prepare();
}

void PrepareChanged(benchmark::State& state) {
    Menu menu;
    for (auto _ : state) {
        menu.Change();
        menu.Prepare();
    }
}

void FillArrays(benchmark::State& state) { FillVertices(state, Menu().CountVertices()); }

double CountMenuAllocations() {
    Menu menu;
    const auto run = [&] {
        for (int i = 0; i < 100; ++i) {
            menu.Change();
            menu.Prepare();
        }
    };
    // A first round of 100 shows each of the ten digits ten times, so that what is allocated once
    // for a digit isn't counted.
    run();
    const int64_t before = CountAllocations();
    run();
    return double(CountAllocations() - before);
}

}

static const Ratio still("a menu that stands still", 0.1, PrepareStill, FillArrays);
static const Ratio changed("a menu of which a number changes", 10.0, PrepareChanged, FillArrays);
static const Figure allocations("allocations in 100 frames of a changing menu", 0.0, CountMenuAllocations);
