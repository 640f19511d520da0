#include "app/startup/RegisterAll.h"
#include "bench/Allocations.h"
#include "bench/Ratio.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Prefab.h"
#include "engine/Engine.h"
#include "engine/render/DrawList.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"

#include <filesystem>
#include <string>
#include <vector>

namespace {

/// A screen full of widgets, lists and texts.
class Menu {
public:
    Menu() {
        RegisterAll(_engine.GetClasses());
        _engine.GetAssets().Open(Assets::FindFolder());
        Pictures::SetCacheFolder(std::filesystem::temp_directory_path() / "barrowlight-bench");
        SceneObject& canvas = _engine.GetScene().MakeObject("Canvas");
        canvas.AddComponent<Canvas>();
        for (const char* page : {"dev/gallery/hud", "dev/gallery/widgets"}) Instantiate(_engine.GetAssets().Require<Prefab>(page), &canvas);
        _label = canvas.GetComponentsBelow<Label>().back();
        _engine.GetInterface().Prepare();
    }

    void Prepare() { _engine.GetInterface().Prepare(); }
    void Change() { _label->SetText(std::to_string(++_number % 10)); }

private:
    Engine _engine{Clock::EKind::Virtual};
    Label* _label;
    int _number = 0;
};

void PrepareStill(benchmark::State& state) {
    Menu menu;
    for (auto _ : state) menu.Prepare();
}

void PrepareChanged(benchmark::State& state) {
    Menu menu;
    for (auto _ : state) {
        menu.Change();
        menu.Prepare();
    }
}

/// As many shapes as such a screen has.
void FillArrays(benchmark::State& state) {
    std::vector<DrawList::Vertex> vertices(4 * 1000);
    float number = 0.0f;
    for (auto _ : state) {
        number += 1.0f;
        for (DrawList::Vertex& vertex : vertices) vertex = {{number, number}, {number, number}, {}};
        benchmark::DoNotOptimize(vertices.data());
        benchmark::ClobberMemory();
    }
}

double CountMenuAllocations() {
    Menu menu;
    const auto run = [&] {
        for (int i = 0; i < 100; ++i) {
            menu.Change();
            menu.Prepare();
        }
    };
    run();
    const int64_t before = CountAllocations();
    run();
    return double(CountAllocations() - before);
}

}

static const Ratio still("a menu that stands still, against one that changes", 0.02, PrepareStill, PrepareChanged);
static const Ratio changed("a menu of which a number changes", 30.0, PrepareChanged, FillArrays);
static const Figure allocations("allocations in 100 frames of a changing menu", 0.0, CountMenuAllocations);
