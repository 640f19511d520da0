/*
 * Measures how objects of ten components come to be and how they end: made from a prefab, taken
 * from a pool, or removed with their level. The first two are set against allocating zeroed blocks
 * of the same sizes, the last against making the same level. A temporary folder with one prefab
 * written as JSON feeds the first two. Each loop pauses the clock around the half of the cycle
 * that it doesn't measure, so moving a line across a pause changes what the result means.
 */
#include "bench/Ratio.h"
#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Prefab.h"
#include "engine/scene/Classes.h"
#include "engine/scene/Scene.h"
#include "framework/entities/EntityPool.h"

#include <unistd.h>

#include <array>
#include <filesystem>
#include <fstream>
#include <memory>
#include <string>
#include <vector>

namespace {

/// Together with the entity itself ten components.
constexpr int Kinds = 9;
/// A wave of enemies.
constexpr size_t Batch = 100;

/// What a component of the battle looks like: some numbers, a place, a name, a neighbour, and two hooks.
template <int Kind>
class Part : public Component {
public:
    // The prefab's text, put together in House, uses these same names, so a change here needs one
    // there.
    void Fields(FieldVisitor& fields) override {
        fields("speed", _speed)("count", _count)("isLoud", _isLoud)("offset", _offset)("label", _label)("neighbour", _neighbour);
    }
    // Whatever count came from the prefab, such as the 3 in its text, is gone once the object is
    // enabled.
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

// A block as large as the component, but with nothing to construct except zeros.
template <class Component>
struct Plain {
    std::array<std::byte, sizeof(Component)> bytes{};
};

template <class Work>
void ForAllKinds(Work work) {
    // Calls the work with 0 to 8 as template arguments, in that order, which lets it name a
    // different class each time.
    [&]<int... Kind>(std::integer_sequence<int, Kind...>) { (work.template operator()<Kind>(), ...); }(std::make_integer_sequence<int, Kinds>());
}

class House {
public:
    // The process number keeps runs at the same time out of each other's folder.
    House() : _folder(std::filesystem::temp_directory_path() / ("barrowlight-bench-" + std::to_string(getpid()))) {
        // The classes are added before the prefab is loaded, because its text refers to them by
        // name.
        engine.GetClasses().Add<WorldEntity>();
        std::string components = R"({"class": "WorldEntity"})";
        ForAllKinds([&]<int Kind>() {
            engine.GetClasses().Add<Part<Kind>>();
            // The name is taken from the class itself, so the text matches whatever was
            // registered.
            components += R"(, {"class": ")" + std::string(ClassInfo::Of<Part<Kind>>().name) +
                          R"(", "speed": 2.5, "count": 3, "offset": [1, 2, 3], "label": "goblin", "neighbour": "."})";
        });
        std::filesystem::create_directories(_folder);
        // The stream is a temporary that closes at the end of this statement, so the text is
        // complete before the folder is opened.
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
    // Each turn counts as 100 iterations, so the time is that of one object.
    while (state.KeepRunningBatch(Batch)) {
        for (SceneObject*& object : made) object = &Instantiate(prefab);
        // Running frames and destroying the batch have to happen, but aren't part of making.
        state.PauseTiming();
        house.engine.RunFrame();
        for (SceneObject* object : made) object->Destroy();
        house.engine.RunFrame();
        state.ResumeTiming();
    }
}

/// Out of the pool, to its place in the world, and to life.
void TakeFromPool(benchmark::State& state) {
    House house;
    SceneObject& world = house.engine.GetScene().MakeObject("World");
    EntityPool& pool = house.engine.GetScene().MakeObject("Pool").AddComponent<EntityPool>();
    pool.Initialize(house.GetPrefab(), *house.GetPrefab().GetRoot().GetComponent<WorldEntity>());
    std::vector<WorldEntity*> taken(Batch);
    // Each turn begins by giving back a batch, so the first turn needs one that is already out.
    for (WorldEntity*& entity : taken) entity = &pool.RetrieveFromPoolT();
    while (state.KeepRunningBatch(Batch)) {
        state.PauseTiming();
        house.engine.RunFrame();
        for (WorldEntity* entity : taken) entity->Destroy();
        house.engine.RunFrame();
        state.ResumeTiming();
        for (WorldEntity*& entity : taken) {
            entity = &pool.RetrieveFromPoolT();
            entity->GetObject().SetParent(&world);
            entity->GetTransform().SetLocalPosition({1.0f, 2.0f, 0.0f});
        }
    }
}

void MakePlainParts(benchmark::State& state) {
    // Nine parts and, at index 9, the entity.
    std::vector<std::array<void*, Kinds + 1>> made(Batch);
    while (state.KeepRunningBatch(Batch)) {
        for (auto& parts : made) {
            ForAllKinds([&]<int Kind>() { parts[Kind] = new Plain<Part<Kind>>(); });
            parts[Kinds] = new Plain<WorldEntity>();
        }
        benchmark::ClobberMemory();
        state.PauseTiming();
        for (auto& parts : made) {
            // The array holds bare pointers, so each must be cast back to the very type it was
            // made as before it is deleted.
            ForAllKinds([&]<int Kind>() { delete static_cast<Plain<Part<Kind>>*>(parts[Kind]); });
            delete static_cast<Plain<WorldEntity>*>(parts[Kinds]);
        }
        state.ResumeTiming();
    }
}

constexpr int LevelSize = 20'000;

void MakeLevel(Scene& scene) {
    // Makes the new level the active one before the objects are made, as the whole level is to be
    // removed later.
    scene.SetActiveLevel(scene.AddLevel("level"));
    for (int i = 0; i < LevelSize; ++i) scene.MakeObject("object").AddComponent<Part<0>>();
}

void EndLevels(benchmark::State& state) {
    Engine engine(Clock::EKind::Virtual);
    for (auto _ : state) {
        state.PauseTiming();
        MakeLevel(engine.GetScene());
        engine.RunFrame();
        state.ResumeTiming();
        engine.GetScene().RemoveAllLevels();
        // Inside the timed part, so that work put off until the next frame is counted as well.
        engine.RunFrame();
    }
}

// The mirror image of EndLevels: here making is timed, while removal and the frame after it are
// not.
void MakeLevels(benchmark::State& state) {
    Engine engine(Clock::EKind::Virtual);
    for (auto _ : state) {
        MakeLevel(engine.GetScene());
        state.PauseTiming();
        engine.GetScene().RemoveAllLevels();
        engine.RunFrame();
        state.ResumeTiming();
    }
}

const Ratio fromPrefab("making an object of 10 components from a prefab", 20.0, MakeFromPrefab, MakePlainParts);
const Ratio fromPool("taking an object of 10 components from a pool", 4.0, TakeFromPool, MakePlainParts);
const Ratio levelEnd("ending a level of 20,000 objects, against making them", 5.0, EndLevels, MakeLevels);

}
