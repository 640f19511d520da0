/*
 * Runs a real engine and compares what components, prefabs and content files did with what is
 * expected. Probe components append each hook to the shared list `calls`, which the fixture
 * empties before a test and TakeCalls hands over, so a test sees just the hooks since its last
 * look. Objects come either from code, through MakeProbe, or from JSON that is written first,
 * opened with OpenContent and then instantiated. Several effects, such as start, update and
 * destroy hooks, show up only once engine.RunFrame() has run.
 */
#include "engine/assets/Prefab.h"
#include "engine/core/Log.h"
#include "engine/scene/BoundAction.h"
#include "engine/scene/CopyPlan.h"
#include "tests/support/EngineTest.h"

#include <set>

namespace {

// One list for all probes, so that the order across different objects can be compared. It outlives
// a single test, which is why the fixture's constructor clears it.
std::vector<std::string> calls;

/// Writes down its hooks, and does in them what a test asks for.
class Probe : public Component {
public:
    std::string label;
    // Runs after the hook has been noted, so whatever it sets off comes later in `calls` than the
    // probe's own "disable".
    std::function<void()> onDisable;
    std::function<void()> onUpdate;

    void Fields(FieldVisitor& fields) override { fields("label", label); }
    void OnCreate() override { Note("create"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnUpdate() override {
        Note("update");
        if (onUpdate) onUpdate();
    }
    void OnDisable() override {
        Note("disable");
        if (onDisable) onDisable();
    }
    void OnDestroy() override { Note("destroy"); }

private:
    // The label is read at the moment of the call. Hooks that run inside AddComponent are
    // therefore noted with an empty label when the label is set afterwards; a probe from a prefab
    // already has its label in "create".
    void Note(const char* hook) { calls.push_back(label + " " + hook); }
};

// Not derived from Component, so a Ref to it shows that a reference can name an interface which
// some component implements.
class ISpeaker {
public:
    virtual ~ISpeaker() = default;
    virtual int Speak() const = 0;
};

// A plain struct with fields of its own. Inside the list of a Crow it puts a reference two levels
// deep, where copying has to find it too.
struct Line {
    Ref<ISpeaker> speaker;
    void Fields(FieldVisitor& fields) { fields("speaker", speaker); }
};

class Crow : public Component, public ISpeaker {
public:
    int32_t volume = 1;
    Ref<SceneObject> perch;
    std::vector<Line> lines;

    // These names are the keys used in the JSON of the tests below, and their order shows in the
    // order of reported problems.
    void Fields(FieldVisitor& fields) override { fields("volume", volume)("perch", perch)("lines", lines); }
    int Speak() const override { return volume; }
    // Multiplying tells the number of runs: from 2, one run gives 20 and two would give 200.
    void Shout() { volume *= 10; }
};

// Adds nothing of its own; it is there to be found where a Crow is asked for.
class Raven final : public Crow {};

class Cage final : public Component {
public:
    using Needs = Crow;
};

/// Can't stand what is read into it.
struct Glass {
    void Fields(FieldVisitor&) {}
    // Throws whatever was read, even for an empty object, so a file that has a "glass" fails at
    // that field.
    void OnFieldsRead() { throw ReadError("broken"); }
};

class Vase final : public Asset {
public:
    Glass glass;
    int32_t height = 1;

    // The glass is visited before the height, so a problem reported for the height proves that
    // reading went on after the throw.
    void Fields(FieldVisitor& fields) override { fields("glass", glass)("height", height); }
};

class Bell : public Component {
public:
    std::vector<BoundAction> onRing;
    void Fields(FieldVisitor& fields) override { fields("onRing", onRing); }
};

class SceneTest : public EngineTest {
protected:
    // Content can name only registered classes, and a binding finds its action by the name given
    // here. Raven and Cage are added from code alone and are left out; Vase is registered by the
    // one test that needs it.
    SceneTest() {
        calls.clear();
        engine.GetClasses().Add<Probe>();
        engine.GetClasses().Add<Crow>().Action("Shout", &Crow::Shout);
        engine.GetClasses().Add<Bell>();
    }

    // The object is named after the label. The label may be moved from only in the later
    // statement, since MakeObject still reads it.
    Probe& MakeProbe(std::string label, SceneObject* parent = nullptr) {
        Probe& probe = engine.GetScene().MakeObject(label, parent).AddComponent<Probe>();
        probe.label = std::move(label);
        return probe;
    }
    static std::vector<std::string> TakeCalls() { return std::exchange(calls, {}); }
    using Calls = std::vector<std::string>;
};

}

TEST_F(SceneTest, APrefabsHooksRunInOrder) {
    WriteContent("grave.json", R"({"class": "Prefab", "name": "grave", "components": [{"class": "Probe", "label": "a"}, {"class": "Probe", "label": "b"}],
        "children": [{"name": "child", "components": [{"class": "Probe", "label": "child"}]},
                     {"name": "hidden", "active": false, "components": [{"class": "Probe", "label": "hidden"}]}]})");
    OpenContent();
    SceneObject& grave = Instantiate(engine.GetAssets().Require<Prefab>("grave"));
    // Children come before their parent here, and components of one object in file order. The
    // hidden child is created but not enabled.
    EXPECT_EQ(TakeCalls(), (Calls{"child create", "hidden create", "a create", "b create", "child enable", "a enable", "b enable"}));
    engine.RunFrame();
    // Every start comes before the first update, so an update can rely on the others having
    // started.
    EXPECT_EQ(TakeCalls(), (Calls{"child start", "a start", "b start", "child update", "a update", "b update"}));
    grave.SetActive(false);
    // Switching off goes the other way, parent before child. The hidden one was never enabled and
    // so has nothing to disable.
    EXPECT_EQ(TakeCalls(), (Calls{"a disable", "b disable", "child disable"}));
    grave.Destroy();
    // A destroyed object can still be used until the next frame, which is when the destroy hooks
    // are noted.
    EXPECT_EQ(grave.GetName(), "grave");
    engine.RunFrame();
    EXPECT_EQ(TakeCalls(), (Calls{"a destroy", "b destroy", "child destroy", "hidden destroy"}));
}

TEST_F(SceneTest, WhatADisableHookMovesAwayLivesOn) {
    Probe& panel = MakeProbe("panel");
    Probe& bar = MakeProbe("bar", &panel.GetObject());
    Probe& hall = MakeProbe("hall");
    engine.RunFrame();
    TakeCalls();

    // A panel gives a borrowed bar back while it is being switched off.
    panel.onDisable = [&] { bar.GetObject().SetParent(&hall.GetObject()); };
    // The panel's own hook runs before its children are reached. By then the bar hangs below the
    // active hall, so it must not be disabled with the tree it has just left.
    panel.GetObject().SetActive(false);
    EXPECT_TRUE(bar.IsRunning());
    EXPECT_EQ(TakeCalls(), Calls{"panel disable"});

    // And out of a dying tree.
    panel.onDisable = nullptr;
    // A Ref and not a plain reference, because the bar might be gone after the frame; the Ref can
    // then be tested instead of touching a dead component.
    const Ref<Probe> survivor = &bar;
    panel.GetObject().SetActive(true);
    hall.onDisable = [&] { bar.GetObject().SetParent(&panel.GetObject()); };
    // The bar is a child of the hall since the first half, so it would die with it if the hook
    // didn't move it back to the panel.
    hall.GetObject().Destroy();
    engine.RunFrame();
    ASSERT_TRUE(survivor);
    EXPECT_TRUE(survivor->IsRunning());
    EXPECT_EQ(survivor->GetObject().GetParent(), &panel.GetObject());
}

TEST_F(SceneTest, WhatIsWokenInItsOwnDisableHookBeginsAnew) {
    SceneObject& object = engine.GetScene().MakeObject("ghoul");
    Probe& first = object.AddComponent<Probe>();
    Probe& second = object.AddComponent<Probe>();
    first.label = "a";
    second.label = "b";
    // The lambda captures nothing, so the routine doesn't depend on the temporary lambda that
    // started it. Nine seconds are far longer than the test, so the routine can't have ended by
    // itself.
    const RoutineHandle old = second.StartRoutine([](int) -> Routine { co_await Seconds(9.0); }(0));
    first.onDisable = [&] {
        first.onDisable = nullptr;
        object.SetActive(true);
    };
    calls.clear();
    object.SetActive(false);
    // The nested switching on waits its turn: b is still disabled first, and only then are both
    // enabled. Otherwise b would miss its disable hook.
    EXPECT_EQ(calls, (std::vector<std::string>{"a disable", "b disable", "a enable", "b enable"}));
    // Running again is not the same as never having stopped: the routine from before is gone
    // although its component is back.
    EXPECT_FALSE(old.IsRunning());
    EXPECT_TRUE(second.IsRunning());
}

TEST_F(SceneTest, AParentHookMayThrowAndAddComponents) {
    class Clinging : public Component {
        void OnParentChanged(EPose) override {
            // Nine additions make the object's list of components grow while one of them is inside
            // a hook.
            for (int i = 0; i < 9; ++i) GetObject().AddComponent<Probe>();
            throw std::runtime_error("it holds on");
        }
    };
    const Log::Capture log;
    SceneObject& object = engine.GetScene().MakeObject("ivy");
    object.AddComponent<Clinging>();
    object.SetParent(&engine.GetScene().MakeObject("wall"));
    // The exception doesn't reach the caller of SetParent, and the move stands. The logged path is
    // already the new one.
    EXPECT_EQ(object.GetPath(), "wall/ivy");
    EXPECT_TRUE(log.Contains("Clinging::OnParentChanged :: it holds on (wall/ivy)"));
}

TEST_F(SceneTest, EqualErrorsAreCounted) {
    const Log::Capture log;
    for (int i = 0; i < 150; ++i) {
        // Each error comes from a different object, so they count as equal by their cause and not
        // by the path in the message.
        engine.GetScene().MakeObject("ghoul" + std::to_string(i)).AddComponent<Probe>().onUpdate = [] { throw std::runtime_error("no bones"); };
    }
    engine.RunFrame();
    // The 150 errors shrink to three messages: the first is written in full for ghoul0, and the
    // last one carries the count of 100. An ASSERT, because the next lines index into the list.
    ASSERT_EQ(log.GetMessages().size(), 3u);
    EXPECT_NE(log.GetMessages()[0].find("no bones (ghoul0)"), std::string::npos);
    EXPECT_NE(log.GetMessages()[2].find("(100 times)"), std::string::npos);
}

TEST_F(SceneTest, OneFailingHookCostsOnlyItself) {
    const Log::Capture log;
    Probe& bad = MakeProbe("bad");
    MakeProbe("good");
    const Ref<Probe> gone;
    // Going through an empty Ref has to throw and not crash, for the failure to end up in the log
    // as one of the hook OnUpdate.
    bad.onUpdate = [&] { gone->SetEnabled(false); };
    engine.RunFrame();
    EXPECT_EQ(TakeCalls().back(), "good update");
    EXPECT_TRUE(log.Contains("Probe::OnUpdate"));
}

TEST_F(SceneTest, ComponentsAreCalledOldestFirstWhateverWasSwitchedMeanwhile) {
    Probe& a = MakeProbe("a");
    Probe& b = MakeProbe("b");
    Probe& c = MakeProbe("c");
    // Switches a later component off in the middle of the round of updates.
    a.onUpdate = [&] { b.SetEnabled(false); };
    engine.RunFrame();
    TakeCalls();
    b.SetEnabled(true);
    a.onUpdate = nullptr;
    engine.RunFrame();
    // Back on, b stands between a and c again and not at the end. It isn't started a second time
    // either.
    EXPECT_EQ(TakeCalls(), (Calls{"b enable", "a update", "b update", "c update"}));

    c.SetEnabled(false);
    a.SetEnabled(false);
    a.SetEnabled(true);
    TakeCalls();
    engine.RunFrame();
    // Switching a off and on doesn't move it behind b, and c stays silent.
    EXPECT_EQ(TakeCalls(), (Calls{"a update", "b update"}));
}

TEST_F(SceneTest, CopiesReferToTheirOwnParts) {
    WriteContent("crow.json", R"({"class": "Prefab", "name": "crow", "components": [{"class": "Crow", "volume": 7}]})");
    // The listed Crow component changes the one that comes from crow.json instead of adding
    // another, so the volume of 7 remains. The perch is given by the name of an object in this
    // prefab.
    WriteContent("tree.json", R"({"class": "Prefab", "name": "tree", "children": [
        {"name": "Branch"},
        {"prefab": "crow", "name": "Crow", "position": [1, 2], "components": [{"class": "Crow", "perch": "Branch"}]}]})");
    // The key is a path: first the object Crow, then its component Crow. The speaker names an
    // object too, and the reference finds the component on it that is an ISpeaker.
    WriteContent("wood.json", R"({"class": "Prefab", "prefab": "tree", "Crow/Crow": {"lines": [{"speaker": "Crow"}]}})");
    OpenContent();
    const Prefab& prefab = engine.GetAssets().Require<Prefab>("wood");
    SceneObject& tree = Instantiate(prefab, Vec3(10.0f, 0.0f, 0.0f), FromDegrees2D(90.0f));
    // The copy is put below its own original, so the copying must not run into the copy it is
    // making.
    SceneObject& copy = CopyObject(tree, &tree);
    for (SceneObject* one : {&tree, &copy}) {
        Crow* crow = one->GetComponentBelow<Crow>();
        ASSERT_TRUE(crow);
        // Each tree must point to its own branch; a copy that kept the old references would fail
        // in the second round.
        EXPECT_EQ(crow->perch, one->FindChild("Branch"));
        EXPECT_EQ(crow->lines.at(0).speaker, static_cast<ISpeaker*>(crow));
        EXPECT_EQ(crow->lines.at(0).speaker->Speak(), 7);
    }
    const Vec3 place = tree.FindChild("Crow")->GetTransform().GetPosition();
    // The local place (1, 2) turned by 90 degrees is (-2, 1), and moved by 10 along x it is (8,
    // 1).
    EXPECT_NEAR(place.x, 8.0f, 1e-5f);
    EXPECT_NEAR(place.y, 1.0f, 1e-5f);
    EXPECT_TRUE(engine.GetAssets().GetProblems().empty());
}

TEST_F(SceneTest, AFileReachesFurtherBelow) {
    WriteContent("tree.json", R"({"class": "Prefab", "name": "tree", "children": [{"name": "Branch", "children": [{"name": "Nest"}]}]})");
    // Paths reach objects from the base prefab, such as Nest, and also the Crow that this same
    // file adds.
    WriteContent("wood.json", R"({"class": "Prefab", "prefab": "tree", "Branch/children": [{"name": "Crow", "Crow": {"perch": "Nest"}}],
        "Branch/Crow/Crow": {"volume": 3}, "Branch/Nest/active": false, "Branch/Nest/position": [1, 2]})");
    OpenContent();
    SceneObject& branch = *Instantiate(engine.GetAssets().Require<Prefab>("wood")).FindChild("Branch");
    const Crow* crow = branch.GetComponentBelow<Crow>();
    ASSERT_TRUE(crow);
    EXPECT_EQ(crow->volume, 3);
    EXPECT_EQ(crow->perch, branch.FindChild("Nest"));
    // Being switched off doesn't keep an object from being referred to.
    EXPECT_FALSE(crow->perch->IsActive());
    EXPECT_EQ(crow->perch->GetTransform().GetLocalPosition().y, 2.0f);
    EXPECT_TRUE(engine.GetAssets().GetProblems().empty());
}

TEST_F(SceneTest, AuthorsBindEventsToActions) {
    WriteContent("tower.json", R"({"class": "Prefab", "name": "tower", "components": [{"class": "Bell", "onRing": [{"target": "Crow", "action": "Shout"}]}],
        "children": [{"name": "Crow", "components": [{"class": "Crow", "volume": 2}]}]})");
    OpenContent();
    const Prefab& prefab = engine.GetAssets().Require<Prefab>("tower");
    SceneObject& first = Instantiate(prefab);
    SceneObject& second = Instantiate(prefab);
    RunActions(second.GetComponent<Bell>()->onRing);
    // Both instances come from one prefab, yet the binding of the second rings only its own Crow.
    EXPECT_EQ(first.GetComponentBelow<Crow>()->volume, 2);
    EXPECT_EQ(second.GetComponentBelow<Crow>()->volume, 20);
}

TEST_F(SceneTest, WhatAComponentNeedsMayBeOfADerivedClass) {
    SceneObject& full = engine.GetScene().MakeObject("Full");
    full.AddComponent<Raven>();
    full.AddComponent<Cage>();
    // The Raven already counts as the needed Crow. Looking for the exact class would add a third
    // component.
    EXPECT_EQ(full.GetComponents().size(), 2);

    SceneObject& empty = engine.GetScene().MakeObject("Empty");
    empty.AddComponent<Cage>();
    EXPECT_TRUE(empty.GetComponent<Crow>());
}

TEST_F(SceneTest, ReparentingKeepsTheWorldPoseOnRequest) {
    SceneObject& turned = engine.GetScene().MakeObject("turned");
    turned.GetTransform().SetLocal(Vec3(5.0f, 0.0f, 0.0f), FromDegrees2D(90.0f), Vec3(2.0f));
    SceneObject& child = engine.GetScene().MakeObject("child");
    child.GetTransform().SetLocalPosition(Vec3(1.0f, 1.0f, 0.0f));
    // The local pose is worked out anew: (1, 1) less the parent's (5, 0) is (-4, 1), turned back
    // by 90 degrees (1, 4), and halved for the scale (0.5, 2).
    child.SetParent(&turned, EPose::KeepWorld);
    EXPECT_NEAR(child.GetTransform().GetPosition().x, 1.0f, 1e-5f);
    EXPECT_NEAR(child.GetTransform().GetPosition().y, 1.0f, 1e-5f);
    EXPECT_NEAR(child.GetTransform().GetScale().x, 1.0f, 1e-5f);
    child.SetParent(nullptr, EPose::KeepLocal);
    // Without a parent the local pose is the world pose, so the kept local place now shows as the
    // world place.
    EXPECT_NEAR(child.GetTransform().GetPosition().y, child.GetTransform().GetLocalPosition().y, 1e-5f);
    EXPECT_THROW(turned.SetParent(&turned), std::logic_error);
}

TEST_F(SceneTest, SiblingsKeepTheirOrderWhicheverGo) {
    SceneObject& parent = engine.GetScene().MakeObject("parent");
    // Works because each name is a single letter: the length of the text so far is then the index
    // the next child must have.
    const auto getNames = [&] {
        std::string names;
        for (const auto& child : parent.GetChildren()) {
            EXPECT_EQ(child->GetSiblingIndex(), names.size());
            names += child->GetName();
        }
        return names;
    };
    for (const char* name : {"a", "b", "c", "d", "e", "f", "g", "h"}) engine.GetScene().MakeObject(name, &parent);
    // Moving g to 1 gives "agbcdefh", and sending b to the end gives "agcdefhb".
    parent.FindChild("g")->SetSiblingIndex(1);
    parent.FindChild("b")->SetLastSibling();
    EXPECT_EQ(getNames(), "agcdefhb");
    for (const char* name : {"d", "a", "b", "f"}) parent.FindChild(name)->Destroy();
    engine.RunFrame();
    EXPECT_EQ(getNames(), "gceh");
}

TEST_F(SceneTest, WrongContentIsReportedWithFileAndPlace) {
    const Log::Capture log;
    WriteContent("bad.json", R"({"class": "Prefab", "nmae": "x", "children": [{"name": "child", "components": [{"class": "Prob"},
        {"class": "Crow", "volume": "loud", "perch": "Nowhere", "tail": 1, "enabled": "no"},
        {"class": "Bell", "onRing": [{"target": "child", "action": "Shout"}, {"target": "child", "action": "Whisper"}]}]}]})");
    WriteContent("good.json", R"({"class": "Prefab", "children": [{"name": "child"}]})");
    WriteContent("twice.json", R"({"class": "Prefab", "prefab": "good", "children": [{"prefab": "good", "name": "child"}], "child/actve": false, "chid/active": false})");
    OpenContent();
    // Loads what no test line asks for by name, so that problems in every file come up.
    engine.GetAssets().LoadAll();
    std::vector<std::string> places;
    for (const ContentProblem& problem : engine.GetAssets().GetProblems()) places.push_back(problem.file + ":" + problem.place);
    // Within a component the known fields come in visiting order, with "enabled" first, and the
    // unknown "tail" last, whatever the order in the file. Entries of a list count from 0, so
    // onRing/1 is the binding to Whisper; the Shout before it is fine. good.json has no entry.
    EXPECT_EQ(places, (Calls{"bad:nmae", "bad:children/child/components/Prob", "bad:children/child/components/Crow/enabled",
                             "bad:children/child/components/Crow/volume",
                             "bad:children/child/components/Crow/perch", "bad:children/child/components/Crow/tail",
                             "bad:children/child/components/Bell/onRing/1", "twice:children/child/prefab", "twice:child/actve", "twice:chid/active"}));
}

TEST_F(SceneTest, OneWrongFileLeavesTheOthersTheirTurn) {
    const Log::Capture log;
    engine.GetClasses().Add<Vase>();
    WriteContent("a.json", R"({"class": "Vase", "glass": {}, "height": "tall"})");
    WriteContent("b.json", R"({"class": "Prefab", "children": [{"name": 5}], "components": [{"class": 5}]})");
    WriteContent("c.json", R"({"class": "Vase", "guid": "0a1b2c3d", "height": 3})");
    WriteContent("d.json", R"({"class": "Vase"})");
    WriteContent("d.txt", "");
    WriteContent("e.json", R"({"class": "Vase", "note": ")" + std::string(600, '.') + R"(", "guid": "0a1b2c3d-0000-0000-0000-000000000000"})");
    WriteContent("labels.json", R"({"Vases": ["a", "vases/"]})");
    OpenContent();
    engine.GetAssets().LoadAll();
    // A set, because only which problems are found matters here, not their order.
    std::set<std::string> places;
    for (const ContentProblem& problem : engine.GetAssets().GetProblems()) places.insert(problem.file + ":" + problem.place);
    // Where a name or class is itself unreadable, its part of the place stays empty, as in
    // "children//name" and "components/".
    EXPECT_EQ(places, (std::set<std::string>{"a:", "a:height", "b:children//name", "b:components/", "c:guid", "d:", "e:guid", "e:note", "labels:Vases"}));
    // A reported guid doesn't cost the file its other fields.
    EXPECT_EQ(engine.GetAssets().Require<Vase>("c").height, 3);
}

TEST_F(SceneTest, TenThousandObjectsLeaveNothingBehind) {
    const size_t before = engine.GetScene().GetObjectCount();
    for (int round = 0; round < 10; ++round) {
        std::vector<SceneObject*> made;
        // Makes chains of three: 0 is a root, 1 hangs below 0, 2 below 1, and 3 is a root again.
        // For i = 0 the remainder is 0, so back() isn't called on the empty list.
        for (int i = 0; i < 1000; ++i) made.push_back(&MakeProbe("x", i % 3 ? made.back() : nullptr).GetObject());
        engine.RunFrame();
        // Parents go before their children, so many objects are told to die when their tree
        // already is. The pointers hold, since removal waits for the frame.
        for (SceneObject* object : made) object->Destroy();
        engine.RunFrame();
        calls.clear();
    }
    EXPECT_EQ(engine.GetScene().GetObjectCount(), before);
}
