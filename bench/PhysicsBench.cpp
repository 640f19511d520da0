/*
 * Compares a physics step of the engine with the least that a step needs: moving 1,000 boxes in a
 * Box2D tree and querying it around each. Both sides take their places from the same formula, so
 * they see the same crowd. The engine's side also adds up its hits, which proves afterwards that
 * the queries found as many as intended.
 */
#include "bench/Ratio.h"
#include "engine/Engine.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"

#include <box2d/b2_dynamic_tree.h>

#include <array>
#include <cmath>
#include <vector>

namespace {

constexpr int Count = 1'000;
constexpr float Radius = 0.5f;
constexpr float Reach = 3.0f;
// About twice as many as are expected. With the walker's own radius a circle reaches 3.5, which
// covers 38.5 square units; at one walker for every 1.14 x 1.14 = 1.3 that makes about 30.
constexpr size_t MostHits = 64;

/// A crowd in which everyone walks around a place of its own, close enough to have about 30 others in reach.
struct Crowd {
    static Vec2 GetPlace(int walker, double time) {
        const double angle = time + walker;
        // Rows of 32, each walker on a circle of radius 1: walker 33 moves around (1.14, 1.14).
        return {float(walker % 32) * 1.14f + float(std::cos(angle)), float(walker / 32) * 1.14f + float(std::sin(angle))};
    }
};

size_t hits = 0;

class Walker : public Component {
public:
    int number = 0;

    void OnFixedUpdate() override {
        const Vec2 place = Crowd::GetPlace(number, Time::Now());
        GetTransform().SetLocalPosition({place, 0.0f});
        std::array<Collider*, MostHits> found;
        hits += Physics::Get().FindAllInCircle(place, Reach, LayerMask::All, found);
    }
};

void StepEngine(benchmark::State& state) {
    Engine engine(Clock::EKind::Virtual);
    for (int i = 0; i < Count; ++i) {
        SceneObject& object = engine.GetScene().MakeObject("walker");
        object.AddComponent<CircleCollider>().SetRadius(Radius);
        object.AddComponent<Walker>().number = i;
    }
    engine.RunFrame(Time::FixedStep);
    // Drops the hits of the first frame, which isn't among the iterations by which the sum is
    // divided.
    hits = 0;
    for (auto _ : state) engine.RunFrame(Time::FixedStep);
    // Hits per step and walker, rounded down. This relies on one fixed step in each frame.
    const size_t each = hits / size_t(state.iterations()) / Count;
    if (each < 25 || each > 35) state.SkipWithError("there should be about 30 hits");
}

/// The same moves and queries. What it finds isn't looked at any closer, and comes in no order.
void StepTree(benchmark::State& state) {
    struct Visitor {
        explicit Visitor(const b2DynamicTree& tree) : tree(tree) {}

        const b2DynamicTree& tree;
        size_t count = 0;
        // Twice the room, since a query by boxes finds more than one by circles: 7 x 7 = 49 square
        // units instead of 38.5, and the tree's margins on top.
        std::array<void*, MostHits * 2> found;

        bool QueryCallback(int32 leaf) {
            found[count++] = tree.GetUserData(leaf);
            // Returning false ends the query, so a full array is never written past its end.
            return count < found.size();
        }
    };
    const auto getBounds = [](Vec2 place, float radius) {
        return b2AABB{{place.x - radius, place.y - radius}, {place.x + radius, place.y + radius}};
    };
    b2DynamicTree tree;
    std::vector<int32> leaves;
    // Any address will do as user data, because the visitor only copies it.
    for (int i = 0; i < Count; ++i) leaves.push_back(tree.CreateProxy(getBounds(Crowd::GetPlace(i, 0.0), Radius), &leaves));
    double time = 0.0;
    for (auto _ : state) {
        time += Time::FixedStep;
        for (int i = 0; i < Count; ++i) {
            const Vec2 place = Crowd::GetPlace(i, time);
            // No displacement, so the tree doesn't stretch the box ahead of the movement.
            tree.MoveProxy(leaves[size_t(i)], getBounds(place, Radius), {0.0f, 0.0f});
            Visitor visitor(tree);
            tree.Query(&visitor, getBounds(place, Reach));
            benchmark::DoNotOptimize(visitor);
        }
    }
}

const Ratio step("step of 1,000 moving circles that look around", 3.0, StepEngine, StepTree);

}
