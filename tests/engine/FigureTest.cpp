/*
 * Builds a small figure from pictures, motions and a skeleton written as content, then plays
 * motions on it and compares where its hand is, which events were heard and what was drawn.
 * Motions advance only as the engine runs frames, while a call to Play takes effect on the
 * motion's name at once. The later tests put an animator in charge, which chooses motions from
 * parameters and rules, and finally go through the game's own figures. Content has to be written
 * before OpenContent is called.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/RegisterAnimation.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/render/DrawList.h"
#include "engine/render/Pictures.h"
#include "engine/render/RegisterRender.h"
#include "engine/render/View.h"
#include "engine/assets/Prefab.h"
#include "tests/support/EngineTest.h"

namespace {

/// A post with an arm that can be raised in half a second, waved without end, and lowered.
class FigureTest : public EngineTest {
protected:
    // The classes are registered first, because the content written below names them.
    FigureTest() {
        RegisterRender(engine.GetClasses());
        RegisterAnimation(engine.GetClasses());
        WriteContent("post.svg", R"(<svg viewBox="0 0 200 200" data-pivot="0.5 0">
            <g id="trunk"><rect x="90" y="0" width="20" height="200" fill="#fff"/></g>
            <g id="arm"><rect x="100" y="90" width="80" height="20" fill="#fff"/></g></svg>)");
        // Has an arm but no trunk, so a figure in this skin must keep its own trunk.
        WriteContent("red.svg", R"(<svg viewBox="0 0 200 200" data-pivot="0.5 0"><g id="arm"><rect x="100" y="90" width="80" height="20" fill="#f00"/></g></svg>)");
        // "idle" moves only a wing, which the skeleton lacks, so the arm goes back to rest under
        // it. "wave" has its last key at 0.2 seconds but goes round every 0.4.
        WriteContent("moves.json", R"({"class": "MotionSet", "motions": {
            "idle": {"isLooped": true, "bones": {"wing": {"turn": [[0, 90]]}}},
            "wave": {"seconds": 0.4, "isLooped": true, "bones": {"arm": {"turn": [[0, 0], [0.2, 40]]}}, "events": [{"time": 0.2, "name": "top"}]}}})");
        // A hundred units here are one in the scene, so the hand at [80, 100] is found at (0.8,
        // 1.0). With the arm turned by 90 degrees about [0, 100], it stands 80 above that point,
        // at (0.0, 1.8).
        WriteContent("post.skeleton.json", R"({"class": "Skeleton", "picture": "post", "skins": {"red": "red"}, "motionSets": ["moves"],
            "bones": {"arm": {"at": [0, 100]}, "hand": {"parent": "arm", "at": [80, 100]}}, "parts": {"trunk": "root"},
            "motions": {"raise": {"seconds": 0.5, "bones": {"arm": {"turn": [[0, 0], [0.5, 90]]}}, "events": [{"time": 0.25, "name": "half"}]}}})");
    }

    SkeletonAnimation& MakeFigure() {
        OpenContent();
        SkeletonAnimation& figure = engine.GetScene().MakeObject("figure").AddComponent<SkeletonAnimation>();
        figure.SetSkeleton(&engine.GetAssets().Require<Skeleton>("post.skeleton"));
        return figure;
    }
    static void ExpectHandAt(const SkeletonAnimation& figure, Vec2 expected) {
        EXPECT_LT(glm::length(Vec2(figure.GetBonePosition("hand")) - expected), 0.02f) << figure.GetBonePosition("hand").x << ", " << figure.GetBonePosition("hand").y;
    }
};

}

TEST_F(FigureTest, PlaysToTheEndAndTellsOnce) {
    SkeletonAnimation& figure = MakeFigure();
    std::vector<std::string> heard;
    const Subscription onEvent = figure.OnMotionEvent.Add([&](const std::string& name) { heard.push_back(name); });
    const Subscription onEnd = figure.OnMotionEndedEvent.Add([&] { heard.push_back("end"); });
    ASSERT_TRUE(figure.Play("raise"));
    ExpectHandAt(figure, {0.8f, 1.0f});
    engine.RunFor(1.0);
    // The motion ended after half a second, and its last pose stays.
    ExpectHandAt(figure, {0.0f, 1.8f});
    EXPECT_EQ(heard, (std::vector<std::string>{"half", "end"}));

    // A looped one passes its event each time round, and goes on when it is asked for again.
    heard.clear();
    figure.Play("wave");
    engine.RunFor(0.5);
    figure.Play("wave");
    engine.RunFor(0.4);
    // The event lies at 0.2 and, one round of 0.4 later, at 0.6. The 0.9 seconds played end before
    // the third at 1.0.
    EXPECT_EQ(heard, (std::vector<std::string>{"top", "top"}));

    const Log::Capture log;
    EXPECT_FALSE(figure.Play("dance"));
    // An unknown name is refused and leaves the present motion going.
    EXPECT_EQ(figure.GetMotion(), "wave");
}

TEST_F(FigureTest, MayBeHiddenByWhatItsMotionCauses) {
    SkeletonAnimation& figure = MakeFigure();
    figure.Play("wave");
    int count = 0;
    const Subscription onEvent = figure.OnMotionEvent.Add([&](const std::string&) {
        ++count;
        // Hides the figure from inside its own step, which still has the rest of that step to
        // finish.
        figure.GetObject().SetActive(false);
    });
    engine.RunFrame(0.15);
    // In this frame the motion also begins anew.
    engine.RunFrame(0.3);
    // The second frame leads from 0.15 to 0.45, past the event at 0.2 and the new round at 0.4.
    // Hidden, the figure has no motion left.
    EXPECT_EQ(count, 1);
    EXPECT_EQ(figure.GetMotion(), "");
}

TEST_F(FigureTest, OneMotionPassesSmoothlyIntoTheNext) {
    SkeletonAnimation& figure = MakeFigure();
    figure.Play("raise");
    engine.RunFor(1.0);
    figure.Play("idle");
    // Nothing has moved yet: the new motion starts from the pose that the old one left.
    ExpectHandAt(figure, {0.0f, 1.8f});
    float height = 1.8f;
    for (int i = 0; i < 12; ++i) {
        engine.RunFrame();
        const float next = figure.GetBonePosition("hand").y;
        EXPECT_LE(next, height);
        // The whole way down is 0.8, so a limit of 0.3 for each frame catches a change made in one
        // go.
        EXPECT_GT(next, height - 0.3f) << "no jump";
        height = next;
    }
    ExpectHandAt(figure, {0.8f, 1.0f});
}

TEST_F(FigureTest, AMotionOnTopLeavesTheOtherGoing) {
    SkeletonAnimation& figure = MakeFigure();
    figure.Play("raise");
    engine.RunFor(1.0);
    ASSERT_TRUE(figure.PlayOver("raise"));
    engine.RunFor(0.48);
    // The motion on top adds its turn to the 90 degrees already held. Near its end the arm is
    // turned by almost 180, which puts the hand close to -0.8.
    EXPECT_LT(figure.GetBonePosition("hand").x, -0.7f);
    engine.RunFor(0.1);
    // After 0.58 seconds the upper motion is over and its turn is gone, while the lower one still
    // holds the arm up.
    ExpectHandAt(figure, {0.0f, 1.8f});
}

TEST_F(FigureTest, SomeoneWhoHearsOfAnEventMayBeginSomethingElse) {
    SkeletonAnimation& figure = MakeFigure();
    int ends = 0;
    const Subscription onEvent = figure.OnMotionEvent.Add([&](const std::string&) { figure.Play("idle"); });
    const Subscription onEnd = figure.OnMotionEndedEvent.Add([&] { ++ends; });
    figure.Play("raise");
    // So slow a frame that it would reach the end as well.
    engine.RunFrame(0.8);
    EXPECT_EQ(figure.GetMotion(), "idle");
    // The frame passes the event at 0.25 and the end at 0.5. By then the handler has put "idle" in
    // place of "raise", so that end is no longer told.
    EXPECT_EQ(ends, 0);
}

TEST_F(FigureTest, WearsSkinsAndAttachments) {
    SkeletonAnimation& figure = MakeFigure();
    // Where on the atlas the corners of its parts are taken from.
    const auto draw = [&] {
        DrawList list;
        figure.Draw(list, View());
        std::vector<Vec2> corners;
        for (const DrawList::Vertex& vertex : list.GetVertices()) corners.push_back(vertex.texture);
        return corners;
    };
    const std::vector<Vec2> own = draw();
    // Each part gives four corners, the trunk first and then the arm. Index 0 therefore belongs to
    // the trunk and index 4 to the arm.
    ASSERT_EQ(own.size(), 8u);
    EXPECT_TRUE(figure.SetSkin("red"));
    const std::vector<Vec2> red = draw();
    EXPECT_EQ(red[0], own[0]) << "the skin has no trunk";
    EXPECT_NE(red[4], own[4]);
    EXPECT_FALSE(figure.SetSkin("blue"));
    EXPECT_EQ(draw(), red);

    EXPECT_TRUE(figure.SetAttachment("arm", nullptr));
    // No picture means that the arm isn't drawn, which leaves the trunk's four corners.
    EXPECT_EQ(draw().size(), 4u);
    EXPECT_TRUE(figure.SetAttachment("arm", &Pictures::White(), 45.0f, 2.0f));
    EXPECT_EQ(draw().size(), 8u);
    EXPECT_FALSE(figure.SetAttachment("leg", nullptr));
    EXPECT_TRUE(figure.SetSkin(""));
    // Going back to the figure's own skin also drops the white picture attached above.
    EXPECT_EQ(draw(), own);
}

TEST_F(FigureTest, TheAnimatorReturnsByItself) {
    // Transitions without "from" apply in other states too, so an attack may start while moving. A
    // held state is left only by a transition that names it. "then" says where a state goes when
    // its motion ends.
    WriteContent("rules.json", R"({"class": "AnimatorController",
        "states": {"Idle": {"motion": "idle"}, "Move": {"motion": "wave"}, "Attack": {"motion": "raise", "then": "Idle"}, "Dead": {"motion": "raise", "isHeld": true}},
        "transitions": [{"to": "Dead", "when": [{"parameter": "Dead"}]}, {"to": "Attack", "when": [{"parameter": "Attack"}]},
            {"from": "Idle", "to": "Move", "when": [{"parameter": "MoveSpeed", "is": "Above", "value": 0.1}]},
            {"from": "Move", "to": "Idle", "when": [{"parameter": "MoveSpeed", "is": "Below", "value": 0.1}]},
            {"from": "Dead", "to": "Idle", "when": [{"parameter": "Rises", "is": "On"}]}]})");
    WriteContent("unit.json", R"({"class": "Prefab", "name": "unit", "components": [{"class": "Animator", "controller": "rules"}],
        "children": [{"name": "graphic", "components": [{"class": "SkeletonAnimation", "skeleton": "post.skeleton", "motion": "idle"}]}]})");
    OpenContent();
    SceneObject& unit = Instantiate(engine.GetAssets().Require<Prefab>("unit"));
    auto& animator = *unit.GetComponent<Animator>();
    const auto& figure = *unit.GetComponentBelow<SkeletonAnimation>();
    EXPECT_EQ(figure.GetMotion(), "idle");

    animator.SetFloat("MoveSpeed", 10.0f);
    // No frame has run in between: a changed parameter is acted on within the call that sets it.
    EXPECT_EQ(figure.GetMotion(), "wave");
    animator.SetTrigger("Attack");
    animator.SetTrigger("Unheard");
    EXPECT_EQ(figure.GetMotion(), "raise");
    engine.RunFor(0.3);
    // Only "Move" has a way out for low speed, so this has no effect during the attack.
    animator.SetFloat("MoveSpeed", 0.0f);
    EXPECT_EQ(animator.GetState(), "Attack") << "an attack isn't cut short by standing still";
    animator.SetFloat("MoveSpeed", 5.0f);
    engine.RunFor(0.3);
    // 0.6 of the 0.5 seconds have passed, so the attack gave way to "Idle", and the speed of 5 led
    // straight on to "Move".
    EXPECT_EQ(animator.GetState(), "Move") << "by way of Idle";

    animator.SetTrigger("Dead");
    // Finds the animator in the held state and isn't used up there.
    animator.SetTrigger("Attack");
    engine.RunFor(1.0);
    EXPECT_EQ(animator.GetState(), "Dead");
    // One call leads through two transitions, from "Dead" to "Idle" and on to "Attack" by the
    // trigger kept since then.
    animator.SetBool("Rises", true);
    EXPECT_EQ(animator.GetState(), "Attack") << "the trigger was waiting";

    // From a pool into its next life, which doesn't begin with an arm half raised.
    engine.RunFor(0.3);
    unit.SetActive(false);
    unit.SetActive(true);
    ExpectHandAt(figure, {0.8f, 1.0f});
    EXPECT_EQ(animator.GetState(), "Idle");
    EXPECT_EQ(animator.GetFloat("MoveSpeed"), 0.0f);
    engine.RunFor(1.0);
    // Neither a trigger nor a parameter of the former life starts anything later.
    EXPECT_EQ(figure.GetMotion(), "idle");
}

TEST_F(FigureTest, EveryFigureCanDoWhatUnitsAreAskedFor) {
    Assets& assets = engine.GetAssets();
    // Opens the game's own content in place of the files that the fixture wrote.
    assets.Open(Assets::FindFolder());
    const auto& rules = assets.Require<AnimatorController>("art/figures/unit.animator");
    const Log::Capture log;
    int count = 0;
    for (const auto& entry : assets.GetEntries()) {
        if (!entry->path.ends_with(".skeleton")) continue;
        const auto& skeleton = assets.Require<Skeleton>(entry->path);
        // Every part finds its bone, or the log says so.
        EXPECT_FALSE(skeleton.GetParts().empty()) << entry->path;
        ++count;
        // What has no legs to walk on is no unit.
        if (!skeleton.FindMotion("walk")) continue;
        EXPECT_TRUE(skeleton.FindMotion("hit")) << entry->path;
        for (const auto& [name, state] : rules.GetStates()) EXPECT_TRUE(skeleton.FindMotion(state.motion)) << entry->path << " " << state.motion;
    }
    // Without a lower limit the test would also pass if no skeleton were found at all.
    EXPECT_GE(count, 14);
    // The text after the check is evaluated only when it fails, so front() isn't called on an
    // empty list.
    EXPECT_TRUE(log.GetMessages().empty()) << log.GetMessages().front();
}
