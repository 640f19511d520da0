/*
 * Chooses which group of units is activated, and gives the hero and the activated units a motion.
 * The hero takes the motion as a state, while the others are led by the parameters and triggers of
 * their Animator. Units that teleport get a routine of their own instead of a walk.
 */
#include "devtools/UIGridTest.h"

#include "battle/movement/TeleportMovement.h"
#include "battle/units/IAnimator.h"
#include "battle/units/WorldHero.h"
#include "devtools/TestSceneController.h"
#include "engine/animation/Animator.h"

void UIGridTest::Listen(Subscriptions& on) {
    using enum TestSceneController::ETestGroup;
    const auto onClick = [&on](const UIButtonController& button, std::function<void()> action) { on += button.GetButton().OnClickedEvent.Add(std::move(action)); };
    onClick(*_petBtn, [] { TestSceneController::GetInstance().ActivateObjects(Pet); });
    onClick(*_normalEnemyBtn, [] { TestSceneController::GetInstance().ActivateObjects(NormalEnemy); });
    onClick(*_dungeonEnemyBtn, [] { TestSceneController::GetInstance().ActivateObjects(DungeonEnemy); });
    onClick(*_fruitBtn, [] { TestSceneController::GetInstance().ActivateObjects(Fruit); });
    onClick(*_idleMotionBtn, [this] { Show(EAnimatorState::Idle); });
    onClick(*_moveMotionBtn, [this] { Show(EAnimatorState::Move); });
    onClick(*_attackMotionBtn, [this] { Show(EAnimatorState::Attack); });
}

void UIGridTest::Show(EAnimatorState motion) {
    const TestSceneController& scene = TestSceneController::GetInstance();
    if (WorldHero* hero = scene.GetHero()) hero->GetAnimator().SetState(motion);
    for (Animator* animator : scene.GetActivatedAnimatorAll()) {
        const bool isMoving = motion == EAnimatorState::Move;
        // Teleporting units skip the lines below, so their MoveSpeed stays as it was.
        if (isMoving && animator->GetObject().GetComponentAbove<TeleportMovement>()) {
            StartRoutine(TeleportRoutine(animator));
            continue;
        }
        // Idle is nothing but a speed of 0. An attack sets the speed to 0 as well, before its
        // trigger, so that a unit stops walking.
        animator->SetFloat("MoveSpeed", isMoving ? 1.0f : 0.0f);
        if (motion == EAnimatorState::Attack) animator->SetTrigger("Attack");
    }
}

Routine UIGridTest::TeleportRoutine(Ref<Animator> animator) {
    animator->SetTrigger("Disappear");
    co_await Seconds(0.6);
    // The animator may have been destroyed during the 0.6 seconds, so the Ref is asked again after
    // the wait.
    if (animator) animator->SetTrigger("Appear");
}
