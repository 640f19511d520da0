/*
 * Measures what the engine adds to the bare work of a frame: calling 10,000 empty updates, doing
 * so while objects are switched on and off, and resuming 10,000 routines. All three are set
 * against 10,000 virtual calls through an array of pointers. The set-up and at least one frame
 * come before each timed loop, so first-time work stays out of it.
 */
#include "bench/Ratio.h"
#include "engine/Engine.h"
#include "engine/scene/Scene.h"

#include <memory>
#include <vector>

namespace {

// Components, callees and routines alike number this many, so that one round of either side does
// as many calls.
constexpr int Count = 10'000;

// Each number makes a class of its own, with its own override, so that the engine has ten classes
// to deal with.
template <int Kind>
class Idle : public Component {
public:
    void OnUpdate() override {}
};

class Callee {
public:
    virtual ~Callee() = default;
    virtual void Call() = 0;
};

template <int Kind>
class IdleCallee : public Callee {
public:
    void Call() override {}
};

template <int... Kinds>
void AddIdles(SceneObject& object, std::integer_sequence<int, Kinds...>) {
    (object.AddComponent<Idle<Kinds>>(), ...);
}

template <int... Kinds>
void AddCallees(std::vector<std::unique_ptr<Callee>>& all, std::integer_sequence<int, Kinds...>) {
    // Adds all 1,000 of one kind before the next kind begins, which gives the array its order by
    // class.
    const auto add = [&]<int Kind>() {
        for (int i = 0; i < Count / 10; ++i) all.push_back(std::make_unique<IdleCallee<Kind>>());
    };
    (add.template operator()<Kinds>(), ...);
}

using TenKinds = std::make_integer_sequence<int, 10>;

void RunFrames(benchmark::State& state) {
    Engine engine(Clock::EKind::Virtual);
    for (int i = 0; i < Count / 10; ++i) AddIdles(engine.GetScene().MakeObject("idle"), TenKinds());
    engine.RunFrame();
    for (auto _ : state) engine.RunFrame();
}

/// As in a battle: some objects go back to their pools and others come out of them.
void RunFramesWithComingAndGoing(benchmark::State& state) {
    Engine engine(Clock::EKind::Virtual);
    std::vector<SceneObject*> objects;
    for (int i = 0; i < Count / 10; ++i) AddIdles(*objects.emplace_back(&engine.GetScene().MakeObject("idle")), TenKinds());
    engine.RunFrame();
    size_t next = 0;
    for (auto _ : state) {
        for (int i = 0; i < 10; ++i) {
            // 7 and 1,000 have no common divisor, so every object has its turn before one comes
            // again: after 994 follows 1. At ten a frame, 100 frames switch all of them off and
            // the next 100 switch them on again.
            next = (next + 7) % objects.size();
            objects[next]->SetActive(!objects[next]->IsActive());
        }
        engine.RunFrame();
    }
}

/// The same calls, class by class, over an array.
void RunCalls(benchmark::State& state) {
    std::vector<std::unique_ptr<Callee>> all;
    AddCallees(all, TenKinds());
    for (auto _ : state) {
        for (const auto& callee : all) callee->Call();
        // Makes the compiler treat memory as changed, so that it can't merge the rounds.
        benchmark::ClobberMemory();
    }
}

/// Waits again and again: for a frame, then for a time that ends within the next.
class Waiter : public Component {
public:
    Routine Wait() {
        while (true) {
            co_await NextFrame();
            ++resumed;
            co_await Seconds(0.01);
            ++resumed;
        }
    }

    // Shared by all waiters, and therefore set back to zero just before the timed loop.
    static inline int64_t resumed = 0;
};

void ResumeRoutines(benchmark::State& state) {
    Engine engine(Clock::EKind::Virtual);
    for (int i = 0; i < Count; ++i) {
        Waiter& waiter = engine.GetScene().MakeObject("waiter").AddComponent<Waiter>();
        waiter.StartRoutine(waiter.Wait());
        // So that in every frame half of them wait for either.
        if (i == Count / 2) engine.RunFrame();
    }
    engine.RunFrame();
    Waiter::resumed = 0;
    for (auto _ : state) engine.RunFrame();
    // Each routine has to go on exactly once a frame, or the time would stand for less work: 100
    // frames must give 1,000,000.
    if (Waiter::resumed != int64_t(state.iterations()) * Count) state.SkipWithError("some routines were not resumed");
}

const Ratio frame("frame of 10,000 components of ten classes", 4.0, RunFrames, RunCalls);
const Ratio busyFrame("the same while 10 of the 1,000 objects come or go", 4.0, RunFramesWithComingAndGoing, RunCalls);
const Ratio routines("resuming 10,000 waiting routines", 10.0, ResumeRoutines, RunCalls);

}
