/*
 * Lets random interference loose on an engine and checks that every component still goes through
 * its hooks in order. A seeded generator picks, in whichever hook or routine step is running, an
 * object to destroy, hide, move, copy or stop. The hooks reach that generator and the list of
 * objects through one global pointer, which must be set before the first gremlin is made and stay
 * valid until the engine is gone. Hooks check and update their own flags first and meddle last,
 * since meddling may call further hooks of the same component.
 */
#include "engine/core/Log.h"
#include "engine/physics/CircleCollider.h"
#include "engine/scene/CopyPlan.h"
#include "tests/support/EngineTest.h"

#include <random>

namespace {

/// What happens when everybody meddles with everybody else, in whichever hook it is.
struct Chaos {
    explicit Chaos(uint32_t seed) : random(seed) {}

    // The count must not be zero. A plain remainder gives the same picks for the same seed
    // everywhere, which the standard distributions don't promise.
    size_t Pick(size_t count) { return random() % count; }

    std::mt19937 random;
    std::vector<Ref<SceneObject>> objects;
    // Counts the calls of Meddle that are inside one another. They run at depths 0 to 3, so at
    // most four nest.
    int depth = 0;
    int created = 0;
    int destroyed = 0;
};

Chaos* chaos = nullptr;

class Gremlin : public Component {
public:
    void Fields(FieldVisitor& fields) override { fields("friend", _friend); }

    void OnCreate() override {
        // The flag is set before meddling: if Meddle destroys this very object, OnDestroy already
        // finds it created.
        EXPECT_FALSE(_isCreated);
        _isCreated = true;
        ++chaos->created;
        Meddle();
    }
    void OnEnable() override {
        EXPECT_TRUE(_isCreated && !_isEnabled && !_isDestroyed);
        _isEnabled = true;
        StartRoutine(Fidget());
        Meddle();
    }
    void OnStart() override {
        // Nothing ever clears _isStarted, so a second start fails here, while enabling may come
        // again after each OnDisable.
        EXPECT_TRUE(_isEnabled && !_isStarted);
        _isStarted = true;
        Meddle();
    }
    void OnFixedUpdate() override { Run(); }
    void OnUpdate() override { Run(); }
    void OnLateUpdate() override { Run(); }
    void OnTriggerEnter(Collider&) override { Meddle(); }
    void OnTriggerExit(Collider&) override { Meddle(); }
    void OnDisable() override {
        EXPECT_TRUE(_isEnabled && !_isDestroyed);
        _isEnabled = false;
        Meddle();
    }
    void OnDestroy() override {
        EXPECT_TRUE(_isCreated && !_isEnabled && !_isDestroyed);
        _isDestroyed = true;
        ++chaos->destroyed;
        Meddle();
    }

private:
    void Run() {
        EXPECT_TRUE(_isEnabled && _isStarted && GetObject().IsActiveInTree());
        if (chaos->Pick(4) == 0) Meddle();
    }

    Routine Fidget() {
        while (true) {
            switch (chaos->Pick(4)) {
                case 0: co_await NextFrame(); break;
                case 1: co_await NextFixedStep(); break;
                case 2: co_await Seconds(0.03); break;
                default:
                    // The condition meddles too, so objects also change while the waiting routines
                    // are being asked whether they may go on.
                    co_await Until([this] {
                        Meddle();
                        return chaos->Pick(3) == 0;
                    });
            }
            EXPECT_TRUE(GetObject().IsActiveInTree());
            Meddle();
        }
    }

    SceneObject* PickObject() { return chaos->objects.empty() ? nullptr : chaos->objects[chaos->Pick(chaos->objects.size())].Get(); }

    void MakeOne(SceneObject* parent) {
        if (Scene::Get().GetObjectCount() > MostObjects) return;
        SceneObject& object = Scene::Get().MakeObject("gremlin", parent);
        // Listed before it has components, so whatever their hooks do can already hit this object.
        chaos->objects.push_back(&object);
        object.GetTransform().SetLocalPosition({float(chaos->Pick(10)), float(chaos->Pick(10)), 0.0f});
        object.AddComponent<CircleCollider>().SetTrigger(chaos->Pick(2) == 0);
        // The right side of an assignment is evaluated first, so the friend is picked before the
        // gremlin exists.
        object.AddComponent<Gremlin>()._friend = PickObject();
    }

    void Meddle() {
        if (chaos->depth > 3) return;
        ++chaos->depth;
        SceneObject* victim = PickObject();
        if (victim) MeddleWith(*victim);
        else MakeOne(nullptr);
        --chaos->depth;
    }

    void MeddleWith(SceneObject& victim) {
        SceneObject* other = PickObject();
        Gremlin* gremlin = victim.GetComponent<Gremlin>();
        switch (chaos->Pick(13)) {
            case 0: victim.Destroy(); break;
            case 1: victim.SetActive(!victim.IsActive()); break;
            case 2: victim.SetActive(true); break;
            case 3:
                // An object can't go below itself or its own descendants, as that would close a
                // ring. Without another object it becomes a root and keeps its place in the world.
                if (&victim != other && !(other && other->IsBelow(victim))) victim.SetParent(other, EPose::KeepWorld);
                break;
            case 4: victim.SetParent(nullptr); break;
            case 5: MakeOne(&victim); break;
            case 6: MakeOne(nullptr); break;
            case 7:
                if (Scene::Get().GetObjectCount() < MostObjects) chaos->objects.push_back(&CopyObject(victim, other));
                break;
            case 8:
                if (gremlin) gremlin->SetEnabled(!gremlin->IsEnabled());
                break;
            case 9:
                if (gremlin) gremlin->Remove();
                break;
            case 10:
                if (gremlin) gremlin->StopAllRoutines();
                break;
            case 11: victim.SetSiblingIndex(chaos->Pick(5)); break;
            default: victim.SurviveLevels(); break;
        }
    }

    static constexpr size_t MostObjects = 100;

    Ref<SceneObject> _friend;
    bool _isCreated = false;
    bool _isEnabled = false;
    bool _isStarted = false;
    bool _isDestroyed = false;
};

}

// Hooks that destroy, create, copy, hide and re-parent, in any order: every component still lives its life in order,
// and nothing is left behind.
TEST(Chaos, HooksMayMeddleWithEverything) {
    const Log::Capture log;
    for (uint32_t seed = 0; seed < 30 && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        // Declared outside the engine's block, because hooks that run while the engine is torn
        // down still use it.
        Chaos one(seed);
        chaos = &one;
        {
            Engine engine(Clock::EKind::Virtual);
            Scene& scene = engine.GetScene();
            for (int frame = 0; frame < 60; ++frame) {
                if (frame % 15 == 0) {
                    Level& level = scene.AddLevel("level");
                    scene.SetActiveLevel(level);
                    // The arrow fetches the object before AddComponent runs, so hooks may lengthen
                    // the list, and move its entries, meanwhile.
                    for (int i = 0; i < 20; ++i) one.objects.emplace_back(&scene.MakeObject("root"))->AddComponent<Gremlin>();
                }
                if (frame % 15 == 14) scene.RemoveLevel(*scene.FindLevel("level"));
                engine.RunFrame();
                std::erase_if(one.objects, [](const auto& object) { return !object; });
            }
            // Beyond the limit in Meddle, so the hooks still check and count but change nothing.
            // Otherwise they could make new objects while all are being destroyed.
            one.depth = 100;
            scene.DestroyAll();
            EXPECT_EQ(scene.GetObjectCount(), 0u);
        }
        // The loop itself makes 80 gremlins, 20 each at frames 0, 15, 30 and 45, so the rest must
        // come from the hooks.
        EXPECT_GT(one.created, 100);
        EXPECT_EQ(one.created, one.destroyed);
    }
    chaos = nullptr;
}
