#include "bench/Ratio.h"
#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Prefab.h"
#include "engine/scene/Classes.h"
#include "engine/scene/Scene.h"

#include <unistd.h>

#include <array>
#include <filesystem>
#include <fstream>
#include <memory>
#include <string>
#include <vector>

namespace {

constexpr int Kinds = 10;
constexpr size_t Batch = 500;

/// What a component of the battle looks like: some numbers, a place, a name, a neighbour, and two hooks.
template <int Kind>
class Part : public Component {
public:
    void Fields(FieldVisitor& fields) override {
        fields("speed", _speed)("count", _count)("isLoud", _isLoud)("offset", _offset)("label", _label)("neighbour", _neighbour);
    }
    void OnEnable() override { _count = 0; }
    void OnUpdate() override { ++_count; }

private:
    float _speed = 1.0f;
    int32_t _count = 0;
    bool _isLoud = false;
    Vec3 _offset{0.0f};
    std::string _label;
    Ref<SceneObject> _neighbour;
};

template <int Kind>
struct PlainPart {
    std::array<std::byte, sizeof(Part<Kind>)> bytes{};
};

template <class Work>
void ForAllKinds(Work work) {
    [&]<int... Kind>(std::integer_sequence<int, Kind...>) { (work.template operator()<Kind>(), ...); }(std::make_integer_sequence<int, Kinds>());
}

class House {
public:
    House() : _folder(std::filesystem::temp_directory_path() / ("barrowlight-bench-" + std::to_string(getpid()))) {
        std::string components;
        ForAllKinds([&]<int Kind>() {
            engine.GetClasses().Add<Part<Kind>>();
            components += std::string(Kind ? "," : "") + R"({"class": ")" + std::string(ClassInfo::Of<Part<Kind>>().name) +
                          R"(", "speed": 2.5, "count": 3, "offset": [1, 2, 3], "label": "goblin", "neighbour": "."})";
        });
        std::filesystem::create_directories(_folder);
        std::ofstream(_folder / "goblin.json") << R"({"class": "Prefab", "name": "Goblin", "components": [)" << components << "]}";
        engine.GetAssets().Open(_folder);
    }
    ~House() { std::filesystem::remove_all(_folder); }

    Engine engine{Clock::EKind::Virtual};
    const Prefab& GetPrefab() { return engine.GetAssets().Require<Prefab>("goblin"); }

private:
    std::filesystem::path _folder;
};

void MakeFromPrefab(benchmark::State& state) {
    House house;
    const Prefab& prefab = house.GetPrefab();
    std::vector<SceneObject*> made(Batch);
    while (state.KeepRunningBatch(Batch)) {
        for (SceneObject*& object : made) object = &Instantiate(prefab);
        state.PauseTiming();
        house.engine.RunFrame();
        for (SceneObject* object : made) object->Destroy();
        house.engine.RunFrame();
        state.ResumeTiming();
    }
}

void TakeFromPool(benchmark::State& state) {
    House house;
    std::vector<SceneObject*> pool(Batch);
    for (SceneObject*& object : pool) {
        object = &Instantiate(house.GetPrefab());
        object->SetActive(false);
    }
    while (state.KeepRunningBatch(Batch)) {
        for (SceneObject* object : pool) object->SetActive(true);
        state.PauseTiming();
        house.engine.RunFrame();
        for (SceneObject* object : pool) object->SetActive(false);
        house.engine.RunFrame();
        state.ResumeTiming();
    }
}

void MakePlainParts(benchmark::State& state) {
    std::vector<std::array<void*, Kinds>> made(Batch);
    while (state.KeepRunningBatch(Batch)) {
        for (auto& parts : made) {
            ForAllKinds([&]<int Kind>() { parts[Kind] = new PlainPart<Kind>(); });
        }
        benchmark::ClobberMemory();
        state.PauseTiming();
        for (auto& parts : made) {
            ForAllKinds([&]<int Kind>() { delete static_cast<PlainPart<Kind>*>(parts[Kind]); });
        }
        state.ResumeTiming();
    }
}

const Ratio fromPrefab("making an object of 10 components from a prefab", 20.0, MakeFromPrefab, MakePlainParts);
const Ratio fromPool("taking an object of 10 components from a pool", 4.0, TakeFromPool, MakePlainParts);

}
