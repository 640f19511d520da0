/*
 * Measures how much processor time one second of a battle costs. Units circle around their places
 * in a square field and search for the other side from a routine, while detectors and projectiles,
 * where there are any, are triggers that count whom they touch. The engine runs on a virtual
 * clock, so a simulated second takes only as long as its work, and the processor seconds it needs
 * are directly the share of a core.
 */
#include "bench/Ratio.h"
#include "engine/core/JsonFields.h"
#include "engine/Engine.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"

#include <array>
#include <cmath>
#include <ctime>
#include <string_view>

namespace {

/// As in the game: detectors and projectiles meet the units of the other side.
constexpr std::string_view Layers = R"({"names": {"Enemy": 9, "EnemyDetector": 10, "Friendly": 11, "FriendlyDetector": 12},
    "meetings": [["EnemyDetector", "Enemy"], ["FriendlyDetector", "Friendly"]]})";
// These four must agree with the numbers in the text above, which the engine reads on its own.
constexpr int Enemy = 9;
constexpr int EnemyDetector = 10;
constexpr int Friendly = 11;
constexpr int FriendlyDetector = 12;

/// How many stand on the field, and what else notices whom.
struct Battle {
    // The figures at the end fill these by position: {220, 300} means 220 units and 300
    // projectiles.
    int units;
    int projectiles = 0;
    bool hasDetectors = false;
};

/// Walks around a place of its own, and looks fifteen times a second for whoever is near on the other side.
class Unit : public Component {
public:
    int number = 0;
    int columns = 1;

    void OnStart() override { StartRoutine(LookAround()); }
    void OnUpdate() override {
        // The number shifts the angle, so neighbours don't move in step and their distances keep
        // changing.
        const double angle = Time::Now() + number;
        GetTransform().SetLocalPosition({float(number % columns) + float(std::cos(angle)), float(number / columns) + float(std::sin(angle)), 0.0f});
    }

private:
    Routine LookAround() {
        // A mask with the one bit of the other side: an enemy looks for bit 11, a friend for bit
        // 9.
        const LayerMask others = 1u << (GetObject().GetLayer() == Enemy ? Friendly : Enemy);
        // Spreads the units over 15 moments within one interval, so that they don't all search in
        // the same frame. Number 14 waits 14 / 225 = 0.062 seconds, just less than the interval of
        // 0.067.
        co_await Seconds(number % 15 / 225.0);
        while (true) {
            co_await Seconds(1.0 / 15.0);
            std::array<Collider*, 64> near;
            benchmark::DoNotOptimize(Physics::Get().FindAllInCircle(Vec2(GetTransform().GetPosition()), 2.7f, others, near));
        }
    }
};

/// Counts whom its object meets.
class Notice : public Component {
public:
    int met = 0;
    void OnTriggerEnter(Collider&) override { ++met; }
    // Leaving takes one off again, so this is how many are inside now and not how many ever came.
    void OnTriggerExit(Collider&) override { --met; }
};

// Flies along x at 8 units a second and starts over at the left edge. With a width of 14, number
// 10 begins at 17 mod 14 = 3 and is at 25 mod 14 = 11 a second later.
class Projectile : public Component {
public:
    int number = 0;
    float width = 1.0f;
    void OnUpdate() override {
        const double way = Time::Now() * 8.0 + number * 1.7;
        GetTransform().SetLocalPosition({float(std::fmod(way, width)), float(std::fmod(number * 0.77, width)), 0.0f});
    }
};

double GetProcessorTime() {
    // The clock of this thread alone: time spent asleep or on other threads isn't counted.
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

/// The share of one core that the battle takes: 0.01 is a hundred times as fast as real time.
double Measure(const Battle& battle) {
    Engine engine(Clock::EKind::Virtual);
    FromJson(Layers, engine.GetLayers());
    // Rounded down, so the last row may be partly filled: 500 units make 22 columns and 23 rows.
    const int columns = int(std::sqrt(battle.units));
    for (int i = 0; i < battle.units; ++i) {
        SceneObject& object = engine.GetScene().MakeObject("unit");
        object.SetLayer(i % 2 ? Enemy : Friendly);
        object.AddComponent<CircleCollider>().SetRadius(0.4f);
        Unit& unit = object.AddComponent<Unit>();
        unit.number = i;
        unit.columns = columns;
        if (!battle.hasDetectors) continue;
        SceneObject& detector = engine.GetScene().MakeObject("detector", &object);
        // The name of the layer tells whom it detects. Enemies have the odd numbers, so theirs
        // gets FriendlyDetector, which meets Friendly.
        detector.SetLayer(i % 2 ? FriendlyDetector : EnemyDetector);
        CircleCollider& area = detector.AddComponent<CircleCollider>();
        area.SetRadius(3.0f);
        area.SetTrigger(true);
        detector.AddComponent<Notice>();
    }
    for (int i = 0; i < battle.projectiles; ++i) {
        SceneObject& object = engine.GetScene().MakeObject("projectile");
        object.SetLayer(i % 2 ? FriendlyDetector : EnemyDetector);
        CircleCollider& area = object.AddComponent<CircleCollider>();
        area.SetRadius(0.2f);
        area.SetTrigger(true);
        object.AddComponent<Notice>();
        Projectile& projectile = object.AddComponent<Projectile>();
        projectile.number = i;
        projectile.width = float(columns);
    }
    // Starting all components and routines is left out of the measurement.
    engine.RunFor(0.5);
    // The quickest of five seconds counts, since disturbances from outside can only add time. The
    // first value is higher than any real one.
    double best = 1e9;
    for (int i = 0; i < 5; ++i) {
        const double start = GetProcessorTime();
        engine.RunFor(1.0);
        best = std::min(best, GetProcessorTime() - start);
    }
    return best;
}

const Figure five("battle of 500, share of a core", 0.01, [] { return Measure({500}); });
const Figure thousands("battle of 2,000, share of a core", 0.05, [] { return Measure({2'000}); });
const Figure arrows("battle of 220 with 300 projectiles, share of a core", 0.01, [] { return Measure({220, 300}); });
const Figure detectors("battle of 500 with detectors, share of a core", 0.04, [] { return Measure({500, 0, true}); });

}
