/*
 * Sends units off with each kind of movement and checks where they are after a known time. The
 * fixture writes one prefab for each case and calls Start, after which tests may spawn. A test
 * sets a destination or hands over a target, runs the engine and reads the place back with
 * GetPlace. The expected places follow from the speeds and times in the prefabs, so changing a
 * number there changes the expectations too.
 */
#include "battle/movement/TeleportMovement.h"
#include "battle/units/IMovementAgent.h"
#include "tests/battle/UnitTest.h"

#include <glm/geometric.hpp>

class MovementTest : public UnitTest {
protected:
    MovementTest() {
        WriteUnit("walker", R"({"class": "UnitMovement"}, {"class": "EmptyAttack"})", R"("MoveSpeed": 2)");
        WriteUnit("arrow", R"({"class": "UnitMovement"}, {"class": "EmptyAttack"})", R"("MoveSpeed": 50)");
        // With the target 4 units away, between the dash limits of 2 and 6, the hound should end
        // 1.5 behind it, at 5.5.
        WriteUnit("hound", R"({"class": "DashMovement", "dashSpeed": 10, "passingDistance": 1.5, "minDashDistance": 2, "maxDashDistance": 6, "dashCooldownTime": 3}, {"class": "ShieldAttack"})");
        WriteUnit("raven", R"({"class": "UnitCircularMovement", "privateRotation": 45, "dragDown": 2, "passingDistance": 1}, {"class": "EmptyAttack"})");
        WriteUnit("ghost", R"({"class": "TeleportMovement", "teleportStartTime": 0.2, "teleportFinishTime": 0.3, "teleportInterval": 2}, {"class": "ShieldAttack"})");
        Start();
    }
};

TEST_F(MovementTest, WalksUntilItIsNearEnough) {
    WorldEnemy& walker = Spawn("walker", {0.0f, 0.0f});
    IMovement& movement = *walker.GetMovement();
    // Speed 2 brings it to x = 2 after one second. It then stops half a unit short of its
    // destination, at 3.5, and counts as arrived there.
    movement.SetDestination({4.0f, 0.0f, 0.0f});
    engine.RunFor(1.0);
    EXPECT_NEAR(GetPlace(walker).x, 2.0f, 0.05f);
    EXPECT_EQ(walker.GetAnimator().GetState(), EAnimatorState::Move);
    engine.RunFor(1.0);
    EXPECT_TRUE(movement.IsArrived());
    EXPECT_NEAR(GetPlace(walker).x, 3.5f, 0.05f);
    EXPECT_EQ(walker.GetAnimator().GetState(), EAnimatorState::Idle);

    // However long a frame lasts.
    WorldEnemy& arrow = Spawn("arrow", {0.0f, 0.0f});
    // At speed 50 a frame of 0.3 seconds is worth 15 units, far more than the 4 to go. The step
    // has to be cut at the destination, or the arrow would swing from one side to the other.
    arrow.GetMovement()->SetDestination({4.0f, 0.0f, 0.0f});
    for (int i = 0; i < 3; ++i) engine.RunFrame(0.3);
    EXPECT_TRUE(arrow.GetMovement()->IsArrived());
    EXPECT_NEAR(GetPlace(arrow).x, 4.0f, 1e-4f);
}

TEST_F(MovementTest, TheHighestAgentLeads) {
    // Stands in for whatever takes over a unit's movement. The order decides who leads, and the
    // number only tells the test who did.
    struct Agent final : Lifetime, IMovementAgent {
        Agent(int order, int& leader, int number) : order(order), leader(leader), number(number) {}
        int GetAgentOrder() const override { return order; }
        void Move() override { leader = number; }
        int order;
        int& leader;
        int number;
    };
    int leader = 0;
    // Stun and freeze share order 2, so the test also settles a tie: the one added later leads,
    // and the earlier one takes over again when it is removed.
    Agent stun(2, leader, 1), knockback(4, leader, 2), freeze(2, leader, 3);
    WorldEnemy& walker = Spawn("walker", {0.0f, 0.0f});
    IMovement& movement = *walker.GetMovement();
    movement.SetDestination({9.0f, 0.0f, 0.0f});
    const auto expectLeader = [&](int expected, int order) {
        // Zero means that no agent was asked to move in this frame.
        leader = 0;
        const Vec2 before = GetPlace(walker);
        engine.RunFrame();
        EXPECT_EQ(leader, expected);
        EXPECT_EQ(movement.GetHighestMovementOrder(), order);
        // The walker stands still exactly when an agent leads. Without one it walks on to the
        // destination set before, which the agents have not erased.
        EXPECT_EQ(GetPlace(walker) == before, expected != 0);
    };
    movement.AddAgent(stun);
    expectLeader(1, 2);
    movement.AddAgent(knockback);
    expectLeader(2, 4);
    movement.AddAgent(freeze);
    movement.RemoveAgent(knockback);
    expectLeader(3, 2);
    movement.RemoveAgent(freeze);
    expectLeader(1, 2);
    movement.RemoveAgent(stun);
    // With no agent left the highest order is -1, below the orders used here.
    expectLeader(0, -1);
}

TEST_F(MovementTest, DashesThroughItsTarget) {
    WorldEnemy& target = Spawn("walker", {4.0f, 0.0f});
    WorldEnemy& hound = Spawn("hound", {0.0f, 0.0f}, &target);
    // At speed 10 this is about 3 units at most, and the tolerance leaves room for the frames
    // around the start.
    engine.RunFor(0.3);
    EXPECT_NEAR(GetPlace(hound).x, 2.8f, 0.3f);
    engine.RunFor(0.4);
    EXPECT_NEAR(GetPlace(hound).x, 5.5f, 1e-4f);
    // Only 2.7 seconds have passed since it was spawned, less than the dashCooldownTime of 3. The
    // target is now 1.5 away, which is also below the minDashDistance of 2.
    engine.RunFor(2.0);
    EXPECT_NEAR(GetPlace(hound).x, 5.5f, 1e-4f) << "it rests";

    hound.Despawn(true);
    // The same object comes back from the pool. It has to dash at once, so the cooldown of its
    // former life must be gone.
    ASSERT_EQ(&Spawn("hound", {0.0f, 0.0f}, &target), &hound);
    engine.RunFor(0.3);
    EXPECT_NEAR(GetPlace(hound).x, 2.8f, 0.3f) << "that was another life";
}

TEST_F(MovementTest, FliesInAnArc) {
    WorldEnemy& raven = Spawn("raven", {0.0f, 0.0f});
    IMovement& movement = *raven.GetMovement();
    // One unit farther than it was told; speed 4, so 2.83 seconds.
    movement.SetDestination({7.0f, 0.0f, 0.0f});
    // This is half of the way. Speed 4 at 45 degrees is 2.83 along each axis: x is 2.83 * 1.414 =
    // 4, and y is 4 less a fall of 1.414 * 1.414 = 2 at dragDown 2, which leaves 2.
    engine.RunFor(1.414);
    EXPECT_NEAR(GetPlace(raven).x, 4.0f, 0.1f);
    EXPECT_NEAR(GetPlace(raven).y, 2.0f, 0.1f);
    // That makes 2.764 seconds, just short of the 2.83, and the next 0.1 goes past them.
    engine.RunFor(1.35);
    EXPECT_FALSE(movement.IsArrived());
    engine.RunFor(0.1);
    EXPECT_TRUE(movement.IsArrived());
    EXPECT_NEAR(glm::distance(GetPlace(raven), Vec2(8.0f, 0.0f)), 0.0f, 1e-3f);

    // Where it is already.
    movement.SetDestination(raven.GetTransform().GetPosition());
    // No frame runs in between: a way of zero length is finished as soon as it is set.
    EXPECT_TRUE(movement.IsArrived());
}

TEST_F(MovementTest, AppearsElsewhere) {
    WorldEnemy& target = Spawn("walker", {0.0f, 0.0f});
    WorldEnemy& ghost = Spawn("ghost", {0.0f, 0.0f}, &target);
    ghost.GetMovement()->SetDestination({5.0f, 0.0f, 0.0f});
    engine.RunFor(0.1);
    // The jump has begun but the ghost has not moved yet. It has a target, so the refusal comes
    // from the jump.
    ghost.GetAttackable()->Attack();
    EXPECT_FALSE(ghost.GetAttackable()->IsAttacking());
    EXPECT_EQ(GetPlace(ghost).x, 0.0f);
    // At 0.25 seconds it is past the start time of 0.2 and stands at its destination, but it
    // arrives only after another 0.3, at about 0.5.
    engine.RunFor(0.15);
    EXPECT_EQ(GetPlace(ghost).x, 5.0f);
    EXPECT_FALSE(ghost.GetMovement()->IsArrived());
    engine.RunFor(0.3);
    EXPECT_TRUE(ghost.GetMovement()->IsArrived());
    ghost.GetAttackable()->Attack();
    EXPECT_TRUE(ghost.GetAttackable()->IsAttacking());

    // Its destination stays, so it goes there again.
    ghost.GetTransform().SetPosition(Vec3(0.0f));
    // The clock is at 1.75 seconds here and at 2.35 after the next run. An interval of 2 and a
    // start time of 0.2 put the second jump at about 2.2, between the two.
    engine.RunFor(1.2);
    EXPECT_EQ(GetPlace(ghost).x, 0.0f);
    engine.RunFor(0.6);
    EXPECT_EQ(GetPlace(ghost).x, 5.0f);
}
