/*
 * Drives tweens through a running engine and checks where they leave a component's number or an
 * object's scale, position and angle, and whether completion is told. A Bar is the usual target:
 * the tween writes through SetShare, which counts the write and then calls onChange. The fixture
 * gives each test one object with one Bar, and its count callback raises completions. The tests
 * start a tween, move the engine on by some seconds and compare; most of them stop, redirect or
 * orphan the tween on its way.
 */
#include "engine/animation/Tweens.h"
#include "engine/core/Time.h"
#include "tests/support/EngineTest.h"

namespace {

/// Something with a value, such as a bar, that writes down what it was told.
class Bar : public Component {
public:
    float GetShare() const { return _share; }
    // The share and the counter are set before onChange runs, so a listener already sees the new
    // value and may kill the very tween that is writing it.
    void SetShare(float share) {
        _share = share;
        ++changes;
        if (onChange) onChange();
    }

    int changes = 0;
    std::function<void()> onChange;

private:
    float _share = 0.0f;
};

class TweenTest : public EngineTest {
protected:
    // The share is the end to reach, not a step to add: a bar that stands at 1 and is filled with
    // 4 ends at 4.
    Tween Fill(float share, float seconds) { return Tweens::To(bar, &Bar::GetShare, &Bar::SetShare, share, seconds); }

    SceneObject& object = engine.GetScene().MakeObject("bar");
    // Made from object, so it has to stay declared after it.
    Bar& bar = object.AddComponent<Bar>();
    int completions = 0;
    std::function<void()> count = [this] { ++completions; };
};

}

TEST_F(TweenTest, MovesToItsEndAndSaysSo) {
    Tween tween = Fill(2.0f, 0.5f).SetEase(EEase::Linear).OnComplete(bar, count);
    engine.RunFor(0.25);
    // Linear from 0 to 2 in 0.5 s is 4 units a second, so 1.0 after 0.25 s; the tolerance of 0.07
    // allows for about 0.0175 s.
    EXPECT_NEAR(bar.GetShare(), 1.0f, 0.07f);
    EXPECT_TRUE(tween.IsRunning());
    engine.RunFor(0.3);
    // After 0.55 s the end has been passed, and the value must be exactly the end, without
    // overshoot or rounding.
    EXPECT_EQ(bar.GetShare(), 2.0f);
    EXPECT_EQ(completions, 1);
    EXPECT_FALSE(tween.IsRunning());
}

TEST_F(TweenTest, KilledOnesStopWhereTheyAreAndCallNobody) {
    Tween tween = Fill(1.0f, 0.5f).OnComplete(bar, count);
    engine.RunFor(0.2);
    const float share = bar.GetShare();
    EXPECT_GT(share, 0.0f);
    tween.Kill();
    engine.RunFor(1.0);
    EXPECT_EQ(bar.GetShare(), share);

    // Killed by whoever hears of its last value.
    tween = Fill(1.0f, 0.1f).OnComplete(bar, count);
    // The kill comes from inside the write of the last value, after the end is reached but before
    // completion is told, so the callback must still be left out.
    bar.onChange = [&] {
        if (bar.GetShare() == 1.0f) tween.Kill();
    };
    engine.RunFor(0.5);
    EXPECT_EQ(bar.GetShare(), 1.0f);
    EXPECT_EQ(completions, 0);
}

TEST_F(TweenTest, EndSilentlyWithTheirTargetOrOwner) {
    SceneObject& owner = engine.GetScene().MakeObject("owner");
    // The two lose different things: orphan keeps its target and loses the owner of its callback,
    // widow loses its target and keeps the callback's owner.
    Tween orphan = Fill(1.0f, 0.5f).OnComplete(owner, count);
    SceneObject& other = engine.GetScene().MakeObject("other");
    Tween widow = Tweens::Move(other, Vec3(1.0f), 0.5f).OnComplete(bar, count);
    engine.RunFor(0.1);
    owner.Destroy();
    other.Destroy();
    engine.RunFor(1.0);
    EXPECT_FALSE(widow.IsRunning());
    EXPECT_FALSE(widow.GoTo(Vec3(2.0f)));
    // Without its owner the orphan still moves the bar to the end; just the callback is dropped.
    EXPECT_EQ(bar.GetShare(), 1.0f);
    EXPECT_EQ(completions, 0);

    // Its place is used again, and the old handle means nobody.
    Fill(3.0f, 0.1f);
    // The longer of the two writes last, so the bar ends at 4. If an old handle stopped this one
    // by mistake, the bar would end at 3.
    Fill(4.0f, 0.2f);
    orphan.Kill();
    widow.Kill();
    engine.RunFor(0.5);
    EXPECT_EQ(bar.GetShare(), 4.0f);
}

TEST_F(TweenTest, AKeptOneGoesOnToANewEndFromWhereItStands) {
    Tween tween = Fill(1.0f, 0.5f).SetEase(EEase::Linear).Keep().OnComplete(bar, count);
    engine.RunFor(0.25);
    ASSERT_TRUE(tween.GoTo(0.0f));
    engine.RunFor(0.25);
    // GoTo starts the full 0.5 s again from the present value: from 0.5 towards 0, half of the
    // time leaves 0.25.
    EXPECT_NEAR(bar.GetShare(), 0.25f, 0.05f);
    engine.RunFor(0.5);
    EXPECT_EQ(bar.GetShare(), 0.0f);
    // Writes are counted because a resting tween that kept writing the same 0 would not show in
    // the value.
    const int changes = bar.changes;
    engine.RunFor(1.0);
    EXPECT_EQ(bar.changes, changes) << "a resting tween leaves its target alone";
    ASSERT_TRUE(tween.GoTo(0.8f));
    engine.RunFor(1.0);
    EXPECT_EQ(bar.GetShare(), 0.8f);
    // One for the arrival at 0 and one for 0.8; the first way to 1 was given up and tells nothing.
    EXPECT_EQ(completions, 2);
}

TEST_F(TweenTest, PunchAndShakeEndWhereTheyBegan) {
    Tweens::PunchScale(object, Vec3(0.2f, 0.1f, 0.0f), 0.3f);
    Tweens::ShakePosition(object, Vec3(1.0f), 0.5f);
    // The start values lie on the wrong side of the resting scale of 1, so the first frame
    // replaces both extremes.
    float largest = 0.0f, smallest = 2.0f, farthest = 0.0f;
    // The frames have to outlast the longer effect, 0.5 s, for the exact comparisons after the
    // loop to hold.
    for (int i = 0; i < 40; ++i) {
        engine.RunFrame();
        const float scale = object.GetTransform().GetLocalScale().x;
        largest = std::max(largest, scale);
        smallest = std::min(smallest, scale);
        farthest = std::max(farthest, glm::length(object.GetTransform().GetLocalPosition()));
    }
    EXPECT_GT(largest, 1.1f);
    EXPECT_LT(smallest, 0.95f);
    EXPECT_GT(farthest, 0.4f);
    EXPECT_EQ(object.GetTransform().GetLocalScale(), Vec3(1.0f));
    EXPECT_EQ(object.GetTransform().GetLocalPosition(), Vec3(0.0f));

    // One that is completed in between leaves nothing behind either.
    Tweens::PunchScale(object, Vec3(0.2f), 0.3f).OnComplete(object, count);
    engine.RunFor(0.05);
    // Puts the scale back at once, with no frame in between, and does not call OnComplete, as the
    // count of 0 shows.
    Tweens::CompleteAll(object);
    EXPECT_EQ(object.GetTransform().GetLocalScale(), Vec3(1.0f));
    engine.RunFor(0.5);
    EXPECT_EQ(completions, 0);
}

TEST_F(TweenTest, TurnsByMoreThanOneTurnAtASpeed) {
    object.GetTransform().SetLocalAngles({0.0f, 0.0f, 30.0f});
    // 900 degrees at 450 a second take 2 s. After 1 s the angle is 30 + 450 = 480, read as 120; at
    // the end it is 930, read as 210.
    Tween turn = Tweens::Turn(object, 900.0f, 450.0f).SetEase(EEase::Linear);
    engine.RunFor(1.0);
    EXPECT_NEAR(object.GetTransform().GetLocalAngles().z, 120.0f, 9.0f);
    EXPECT_TRUE(turn.IsRunning());
    engine.RunFor(1.1);
    EXPECT_NEAR(object.GetTransform().GetLocalAngles().z, 210.0f, 0.01f);
    EXPECT_FALSE(turn.IsRunning());
}

TEST_F(TweenTest, OnlyThoseOnRealTimeMoveWhileTheGameStandsStill) {
    Tween move = Tweens::Move(object, Vec3(1.0f), 0.2f);
    Fill(1.0f, 0.2f).SetRealTime();
    engine.RunFrame();
    Time::SetScale(0.0f);
    // RunFor counts real seconds here: the bar gets through its 0.2 s although the game's time is
    // scaled to 0.
    engine.RunFor(1.0);
    EXPECT_EQ(bar.GetShare(), 1.0f);
    EXPECT_TRUE(move.IsRunning());
    Time::SetScale(1.0f);
    engine.RunFor(0.3);
    EXPECT_EQ(object.GetTransform().GetLocalPosition(), Vec3(1.0f));
}
