/*
 * Fills a scene with 200 units that walk, query the physics, raise events and wait in routines,
 * and counts what they allocate once everything is warm. Each fixed step moves a unit and raises
 * its event with the number of colliders found; the handler adds that to the sum on which the
 * watching routine waits. The run before the first count matters, because buffers that still grow
 * would otherwise show up in the result.
 */
#include "bench/Allocations.h"
#include "bench/Ratio.h"
#include "engine/animation/Tweens.h"
#include "engine/core/Event.h"
#include "engine/Engine.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"

#include <array>
#include <cmath>

namespace {

/// Does everything that a unit of the battle does all the time: walks, looks around, notices others, waits in
/// routines, raises events, moves softly, and now and then goes and comes back.
class Busy : public Component {
public:
    int number = 0;

    void OnStart() override {
        _subscription = _onStep.Add([this](int met) { _met += met; });
        // Sixteen to a row: number 35 stands at (3, 2).
        GetTransform().SetLocalPosition({float(number % 16), float(number / 16), 0.0f});
    }
    // Both routines begin here and not in OnStart, so that a unit which was switched off gets them
    // again when it comes back.
    void OnEnable() override {
        StartRoutine(Tick());
        StartRoutine(Watch());
    }
    void OnFixedUpdate() override {
        GetTransform().SetLocalPosition({float(number % 16) + float(std::sin(Time::Now() * 3.0 + number)), float(number / 16), 0.0f});
        std::array<Collider*, 32> found;
        _onStep(int(Physics::Get().FindAllInCircle(Vec2(GetTransform().GetPosition()), 2.0f, LayerMask::All, found)));
    }
    void OnUpdate() override {
        // The number shifts the turn, so that the units don't all go at once. In frame 100 it is
        // the turn of 0, 50, 100 and 150, four of the 200.
        if ((Time::GetFrame() + number) % 50 != 0) return;
        GetObject().SetActive(false);
        GetObject().SetActive(true);
    }
    void OnTriggerEnter(Collider&) override { ++_met; }

private:
    Routine Tick() {
        while (true) {
            co_await Seconds(0.1);
            co_await Rest();
            co_await RealSeconds(0.05);
            co_await StartRoutine(Rest());
            Tweens::Scale(GetObject(), Vec3(1.0f), 0.1f);
        }
    }
    Routine Rest() {
        co_await NextFrame();
        co_await NextFixedStep();
    }
    Routine Watch() {
        while (true) {
            // Read anew in each round, so the wait ends only when the sum has grown since: from 7
            // it takes at least 8.
            const int before = _met;
            co_await Until([this, before] { return _met > before; });
        }
    }

    Event<int> _onStep;
    // Declared after the event, so it is destroyed before it.
    Subscription _subscription;
    int _met = 0;
};

double CountInSteadyFrames() {
    Engine engine(Clock::EKind::Virtual);
    for (int i = 0; i < 200; ++i) {
        SceneObject& object = engine.GetScene().MakeObject("busy");
        object.AddComponent<CircleCollider>().SetTrigger(i % 4 == 0);
        object.AddComponent<Busy>().number = i;
    }
    engine.RunFor(20.0);
    const int64_t before = CountAllocations();
    engine.RunFor(10.0);
    // Ten seconds at 60 frames each are 600 frames.
    return double(CountAllocations() - before) / 600.0;
}

const Figure steadyFrames("allocations in a steady frame", 0.0, CountInSteadyFrames);

}
