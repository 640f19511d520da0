/*
 * Compares taking an entity out of its pool and giving it back with allocating and freeing ten
 * plain structs of similar content. The prefab is built in code, so no assets are needed. The pool
 * is initialized with it before the timed loop.
 */
#include "bench/Ratio.h"

#include "engine/assets/Prefab.h"
#include "engine/Engine.h"
#include "engine/scene/CopyPlan.h"
#include "engine/scene/Scene.h"
#include "framework/entities/EntityPool.h"

#include <array>
#include <memory>

namespace {

class Limb final : public Component {
public:
    void Fields(FieldVisitor& fields) override { fields("speed", _speed)("place", _place)("name", _name); }

private:
    float _speed = 1.0f;
    Vec3 _place{0.0f};
    // With 17 characters it is longer than the 15 that GNU's string keeps inside itself, so each
    // copy needs memory of its own.
    std::string _name = "a limb of a ghoul";
};

struct PlainLimb {
    std::string name = "a limb of a ghoul";
    // Fills up what the string leaves, so that the sizes add up to that of the component.
    std::array<char, sizeof(Limb) - sizeof(std::string)> rest{};
};

constexpr int LimbCount = 10;

std::unique_ptr<SceneObject> MakeGhoul() {
    std::unique_ptr<SceneObject> ghoul = CopyPlan::MakeForPrefab("Ghoul", nullptr);
    ghoul->AddComponent<WorldEntity>();
    // Starts at 1 because the entity is the first of the ten.
    for (int i = 1; i < LimbCount; ++i) ghoul->AddComponent<Limb>();
    return ghoul;
}

void MeasurePool(benchmark::State& state) {
    Engine engine(Clock::EKind::Virtual);
    const Prefab prefab(MakeGhoul());
    auto& pool = engine.GetScene().MakeObject("Pool").AddComponent<EntityPool>();
    pool.Initialize(prefab, *prefab.GetRoot().GetComponent<WorldEntity>());
    SceneObject& world = engine.GetScene().MakeObject("World");
    for (auto _ : state) {
        WorldEntity& entity = pool.RetrieveFromPoolT();
        entity.GetObject().SetParent(&world);
        entity.Destroy();
    }
}

void MeasureAllocation(benchmark::State& state) {
    for (auto _ : state) {
        // Goes out of scope in each turn, so freeing is timed as well, just as the way back is for
        // the pool.
        std::array<std::unique_ptr<PlainLimb>, LimbCount> limbs;
        for (auto& limb : limbs) benchmark::DoNotOptimize((limb = std::make_unique<PlainLimb>()).get());
    }
}

const Ratio fromPool("an entity of 10 components from its pool and back", 4.0, MeasurePool, MeasureAllocation);

}
