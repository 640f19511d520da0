/*
 * Checks colliders, queries and trigger notices in a real engine. Queries are asked directly and
 * have to reflect each change without a step in between, whereas new contacts are noticed only
 * when triggers run, in a fixed step or by a direct call. Witness components write down what they
 * are told, "+" for coming and "-" for going, and tests compare these lists in order. Several
 * tests change or destroy objects from within a notice, or between two runs, to see who still
 * hears of it.
 */
#include "engine/assets/Prefab.h"
#include "engine/core/Log.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RegisterPhysics.h"
#include "tests/support/EngineTest.h"

namespace {

/// Writes down whom its object meets.
class Witness : public Component {
public:
    std::vector<std::string> notes;
    // Called after the note is written, so the meeting is on record even if this switches the
    // object off.
    std::function<void(Collider&)> onEnter;

    void OnTriggerEnter(Collider& other) override {
        notes.push_back("+" + other.GetObject().GetName());
        if (onEnter) onEnter(other);
    }
    void OnTriggerExit(Collider& other) override { notes.push_back("-" + other.GetObject().GetName()); }

    // Empties the list as well, so each check sees only what came since the one before.
    std::vector<std::string> Take() { return std::exchange(notes, {}); }
};

class PhysicsTest : public EngineTest {
protected:
    using Names = std::vector<std::string>;

    // Makes the collider classes known, so prefabs can name them.
    PhysicsTest() { RegisterPhysics(engine.GetClasses()); }

    CircleCollider& MakeCircle(std::string name, Vec2 place, float radius = 0.5f) {
        SceneObject& object = engine.GetScene().MakeObject(std::move(name));
        object.GetTransform().SetPosition({place, 0.0f});
        CircleCollider& circle = object.AddComponent<CircleCollider>();
        circle.SetRadius(radius);
        return circle;
    }
    static void Move(Collider& collider, Vec2 place) { collider.GetTransform().SetPosition({place, 0.0f}); }

    static Names GetNames(const std::vector<Collider*>& colliders) {
        Names names;
        for (const Collider* collider : colliders) names.push_back(collider->GetObject().GetName());
        return names;
    }
    Names FindNames(Vec2 center, float radius, LayerMask layers = LayerMask::All) { return GetNames(physics.FindAllInCircle(center, radius, layers)); }

    /// Exactly one fixed step.
    void Step() { engine.RunFrame(Time::FixedStep); }

    // Refers to the engine's own physics, so queries see the very colliders the scene holds.
    Physics& physics = engine.GetPhysics();
};

}

TEST_F(PhysicsTest, CollidersAreTurnedAndScaledByTheirObjects) {
    struct Case {
        std::string_view object;
        Vec2 inside;
        Vec2 outside;
    };
    // An L bends inwards: what lies in its corner is outside.
    constexpr std::string_view corner = R"("components": [{"class": "PolygonCollider", "points": [[0, 0], [3, 0], [3, 1], [1, 1], [1, 3], [0, 3]]}])";
    constexpr std::string_view bar = R"("components": [{"class": "BoxCollider", "size": [4, 1], "offset": [2, 0]}])";
    // A circle under uneven scale stays a circle and takes the larger factor: scaled by 2 and 3,
    // its centre lies at 2 and its radius is 3, so it spans -1 to 5. The box at (1, 1), turned by
    // 90 degrees, runs upwards from 1 to 5, and its doubled thickness covers x from 0 to 2.
    // Mirrored, the bar spans -4 to 0.
    const Case cases[] = {
        {R"("scale": [2, 3, 1], "components": [{"class": "CircleCollider", "radius": 1, "offset": [1, 0]}])", {4.8f, 0.0f}, {-1.2f, 0.0f}},
        {bar, {3.8f, 0.4f}, {-0.2f, 0.0f}},
        {R"("position": [1, 1], "rotation": [0, 0, 90], "scale": [1, 2, 1], "components": [{"class": "BoxCollider", "size": [4, 1], "offset": [2, 0]}])", {1.9f, 4.8f}, {2.2f, 1.5f}},
        // Figures lean towards the camera; as seen from above they stand where they stood.
        {R"("rotation": [-45, 0, 90], "components": [{"class": "BoxCollider", "size": [4, 1], "offset": [2, 0]}])", {0.4f, 3.8f}, {0.0f, -0.2f}},
        {R"("scale": [-1, 1, 1], "components": [{"class": "BoxCollider", "size": [4, 1], "offset": [2, 0]}])", {-3.8f, 0.0f}, {0.2f, 0.0f}},
        {corner, {2.8f, 0.8f}, {1.2f, 1.2f}},
        {corner, {0.8f, 2.8f}, {2.8f, 2.8f}},
    };
    int number = 0;
    for (const Case& one : cases) WriteContent("case" + std::to_string(number++) + ".json", R"({"class": "Prefab", )" + std::string(one.object) + "}");
    OpenContent();
    for (int i = 0; i < number; ++i) {
        SCOPED_TRACE(cases[i].object);
        SceneObject& object = Instantiate(engine.GetAssets().Require<Prefab>("case" + std::to_string(i)));
        const Collider* collider = object.GetComponent<Collider>();
        EXPECT_EQ(physics.FindInCircle(cases[i].inside, 0.01f, LayerMask::All), collider);
        EXPECT_EQ(physics.FindInCircle(cases[i].outside, 0.01f, LayerMask::All), nullptr);
        // A point inside is its own closest point; one outside is answered with another point.
        EXPECT_EQ(collider->GetClosestPoint(cases[i].inside), cases[i].inside);
        EXPECT_NE(collider->GetClosestPoint(cases[i].outside), cases[i].outside);
        // Takes the collider out of the queries, because the next case lies around the same place
        // and expects only its own.
        object.SetActive(false);
    }
    // A misspelled field in one of the cases would be reported here rather than go unnoticed.
    EXPECT_TRUE(engine.GetAssets().GetProblems().empty());
}

TEST_F(PhysicsTest, QueriesKnowEveryChangeAtOnce) {
    CircleCollider& a = MakeCircle("a", {0.0f, 0.0f});
    CircleCollider& b = MakeCircle("b", {1.0f, 0.0f});
    CircleCollider& c = MakeCircle("c", {2.0f, 0.0f});
    // A second collider on the same object has to be listed separately, hence "c" twice below.
    c.GetObject().AddComponent<CircleCollider>();
    EXPECT_EQ(FindNames({1.0f, 0.0f}, 1.0f), (Names{"a", "b", "c", "c"})) << "oldest first, each collider on its own";
    // The circle reaches from -1 to -0.5, exactly where "a" begins; with 0.49 a gap of 0.01
    // remains.
    EXPECT_EQ(FindNames({-1.0f, 0.0f}, 0.5f), Names{"a"}) << "touching is enough";
    EXPECT_EQ(FindNames({-1.0f, 0.0f}, 0.49f), Names{});

    std::array<Collider*, 2> buffer{};
    // Four colliders match, but only as many are written as the buffer holds, and the count says
    // so.
    EXPECT_EQ(physics.FindAllInCircle({1.0f, 0.0f}, 1.0f, LayerMask::All, buffer), 2u);
    EXPECT_EQ(buffer, (std::array<Collider*, 2>{&a, &b}));

    b.GetObject().SetLayer(9);
    EXPECT_EQ(FindNames({1.0f, 0.0f}, 1.0f, 1u << 9), Names{"b"});
    // The child keeps its local place (2, 0), so once "b" stands at 10 it is found at 12, not at
    // 11.
    c.GetObject().SetParent(&b.GetObject());
    Move(b, {10.0f, 0.0f});
    EXPECT_EQ(FindNames({1.0f, 0.0f}, 1.0f), Names{"a"});
    EXPECT_EQ(FindNames({12.0f, 0.0f}, 0.1f), (Names{"c", "c"})) << "what hangs on a moved object moves along";
    b.GetObject().SetActive(false);
    // Switching off "b" hides the colliders of its child too, though "c" itself was never touched.
    EXPECT_EQ(physics.FindInCircle({10.0f, 0.0f}, 5.0f, LayerMask::All), nullptr);
    a.SetEnabled(false);
    a.SetEnabled(true);
    b.GetObject().SetActive(true);
    EXPECT_EQ(FindNames({5.0f, 0.0f}, 20.0f).front(), "a");
}

TEST_F(PhysicsTest, BoxesAndCollidersFindWhatTheyOverlap) {
    CircleCollider& a = MakeCircle("a", {0.0f, 0.0f});
    MakeCircle("b", {0.0f, 3.0f}).SetTrigger(true);
    MakeCircle("c", {3.0f, 0.0f});
    // Turned by 90 degrees, the box is 0.5 wide and reaches from -1 to 5 in y, which takes in "a"
    // and "b" but not "c".
    EXPECT_EQ(GetNames(physics.FindAllInBox({0.0f, 2.0f}, {6.0f, 0.5f}, 90.0f, LayerMask::All)), (Names{"a", "b"}));
    // The strip runs along the diagonal, its near end 2.12 - 1.5 = 0.62 from the centre of "a",
    // which has a radius of 0.5. An unturned bounding box would wrongly come close.
    EXPECT_EQ(GetNames(physics.FindAllInBox({1.5f, 1.5f}, {3.0f, 0.2f}, 45.0f, LayerMask::All)), Names{});

    a.SetRadius(2.6f);
    // Filled beforehand to show that the call replaces what is in the list, and that a collider
    // doesn't find itself.
    std::vector<Collider*> found{&a};
    physics.FindAllTouching(a, LayerMask::All, found);
    EXPECT_EQ(GetNames(found), (Names{"b", "c"}));
    // "b" is the only trigger among the two, so it alone drops out.
    physics.FindAllTouching(a, LayerMask::All, found, Physics::ETriggers::LeaveOut);
    EXPECT_EQ(GetNames(found), Names{"c"});
    const Vec2 edge = a.GetClosestPoint({0.0f, 5.0f});
    EXPECT_NEAR(edge.x, 0.0f, 1e-5f);
    EXPECT_NEAR(edge.y, 2.6f, 1e-5f);
}

TEST_F(PhysicsTest, TriggersTellOnceWhoComesAndGoes) {
    CircleCollider& trap = MakeCircle("trap", {0.0f, 0.0f}, 2.0f);
    trap.SetTrigger(true);
    CircleCollider& goblin = MakeCircle("goblin", {1.0f, 0.0f});
    CircleCollider& bat = MakeCircle("bat", {9.0f, 0.0f});
    Witness& witness = trap.GetObject().AddComponent<Witness>();
    Witness& victim = goblin.GetObject().AddComponent<Witness>();
    // Being inside is not noticed when the objects are made, but in the first step.
    EXPECT_EQ(witness.Take(), Names{});
    Step();
    // The second step must add nothing: a contact that lasts is told once.
    Step();
    EXPECT_EQ(witness.Take(), Names{"+goblin"}) << "it was inside from the start";
    EXPECT_EQ(victim.Take(), Names{"+trap"});

    Move(bat, {0.0f, 1.0f});
    Move(goblin, {9.0f, 0.0f});
    Step();
    // Both happen in one step, and the parting is told before the meeting.
    EXPECT_EQ(witness.Take(), (Names{"-goblin", "+bat"}));

    // However one of them goes, the other hears of it.
    bat.SetEnabled(false);
    // No step in between: a collider that is switched off parts at once.
    EXPECT_EQ(witness.Take(), Names{"-bat"});
    bat.SetEnabled(true);
    Step();
    bat.GetObject().SetActive(false);
    // Off and on again without a step counts as parting and, at the next step, as a new meeting.
    bat.GetObject().SetActive(true);
    Step();
    bat.GetObject().Destroy();
    Step();
    EXPECT_EQ(witness.Take(), (Names{"+bat", "-bat", "+bat", "-bat"}));

    // Without a trigger nobody notices anything.
    trap.SetTrigger(false);
    Move(goblin, {0.0f, 0.0f});
    Step();
    EXPECT_EQ(witness.Take(), Names{});
}

TEST_F(PhysicsTest, AMineThatGoesOffMeetsNobodyElse) {
    for (const bool isPooled : {true, false}) {
        CircleCollider& mine = MakeCircle("mine", {0.0f, 0.0f});
        mine.SetTrigger(true);
        // Three enemies at one spot, so two more meetings are waiting when the first one sets off
        // the mine.
        for (int i = 0; i < 3; ++i) MakeCircle("enemy", {0.5f, 0.0f});
        Witness& witness = mine.GetObject().AddComponent<Witness>();
        Witness& neighbour = mine.GetObject().AddComponent<Witness>();
        witness.onEnter = [&](Collider&) {
            if (isPooled) mine.GetObject().SetActive(false);
            else mine.GetObject().Destroy();
        };
        engine.GetScene().RunStarts();
        // Run by hand instead of through Step(): a whole frame would also carry out the
        // destruction and leave both witnesses dangling before they are read.
        physics.RunTriggers();
        EXPECT_EQ(witness.Take().front(), "+enemy");
        // Whoever heard of the beginning hears of the end, and in this order.
        if (isPooled) EXPECT_EQ(neighbour.Take(), (Names{"+enemy", "-enemy"}));
        else EXPECT_EQ(neighbour.Take(), Names{"+enemy"});
        // The mine goes before the next round, so that round starts with one of its own.
        mine.GetObject().Destroy();
        engine.RunFrame();
    }
}

TEST_F(PhysicsTest, ANewLifeHearsNothingOfTheOldOne) {
    CircleCollider& mine = MakeCircle("mine", {0.0f, 0.0f});
    mine.SetTrigger(true);
    MakeCircle("enemy", {0.5f, 0.0f});
    Witness& witness = mine.GetObject().AddComponent<Witness>();
    Witness& neighbour = mine.GetObject().AddComponent<Witness>();
    witness.onEnter = [&](Collider&) {
        witness.onEnter = nullptr;
        // Back to its pool, and out again at another place.
        mine.GetObject().SetActive(false);
        // Out of reach of the enemy, so any note after this could only stem from the old place.
        Move(mine, {50.0f, 0.0f});
        mine.GetObject().SetActive(true);
        // Throws away what the first life wrote down, its own meeting included, so the lists below
        // hold only what came later.
        witness.Take();
    };
    Step();
    Step();
    EXPECT_EQ(witness.Take(), Names{});
    // The neighbour was still to be told of the meeting when the mine went off. It must hear
    // neither of the meeting nor of its end.
    EXPECT_EQ(neighbour.Take(), Names{});
}

TEST_F(PhysicsTest, WhatIsBeingDestroyedMeetsAndPartsUnheard) {
    CircleCollider& trap = MakeCircle("trap", {0.0f, 0.0f});
    trap.SetTrigger(true);
    Witness& witness = trap.GetObject().AddComponent<Witness>();
    CircleCollider& ghost = MakeCircle("ghost", {0.0f, 0.0f});
    ghost.GetObject().Destroy();
    // Two fixed steps of the same frame.
    physics.RunTriggers();
    // Still possible because no frame has run, so the object exists though it is marked for
    // destruction. Moving it away would normally bring a parting.
    Move(ghost, {9.0f, 0.0f});
    physics.RunTriggers();
    EXPECT_EQ(witness.Take(), Names{});
}

TEST_F(PhysicsTest, LayersAreContent) {
    const Log::Capture log;
    // Only detectors and enemies meet. The friendly circle lies at the same spot and has to go
    // unnoticed.
    WriteContent("layers.json", R"({"names": {"Enemy": 9, "Detector": 10, "Friendly": 11}, "meetings": [["Detector", "Enemy"]]})");
    WriteContent("detector.json", R"({"class": "Prefab", "name": "detector", "layer": "Detector", "components": [{"class": "CircleCollider", "isTrigger": true}]})");
    WriteContent("wrong.json", R"({"class": "Prefab", "layer": "Detektor"})");
    OpenContent();
    SceneObject& detector = Instantiate(engine.GetAssets().Require<Prefab>("detector"));
    EXPECT_EQ(detector.GetLayer(), 10);
    Witness& witness = detector.AddComponent<Witness>();
    MakeCircle("friend", {0.0f, 0.0f}).GetObject().SetLayer(11);
    MakeCircle("enemy", {0.0f, 0.0f}).GetObject().SetLayer(9);
    Step();
    EXPECT_EQ(witness.Take(), Names{"+enemy"});

    LayerMask mask;
    EXPECT_TRUE(mask.FromFieldText("Enemy|Friendly|3"));
    // Names and plain numbers can be mixed. Layer 3 has no name, so it is written back as a
    // number, and the text goes by layer: 3, 9, 11.
    EXPECT_EQ(mask, 1u << 9 | 1u << 11 | 1u << 3);
    EXPECT_EQ(mask.ToFieldText(), "3|Enemy|Friendly");
    // One unknown name is enough to refuse the whole text, even though the other is known.
    EXPECT_FALSE(mask.FromFieldText("Enemy|Fiend"));

    // Only now is the prefab with the misspelled layer loaded, and it has to be the single
    // problem, told with the field it lies in.
    engine.GetAssets().LoadAll();
    ASSERT_EQ(engine.GetAssets().GetProblems().size(), 1u);
    EXPECT_EQ(engine.GetAssets().GetProblems()[0].place, "layer");
}
