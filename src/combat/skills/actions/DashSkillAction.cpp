/*
 * Moves the caster frame by frame along a straight line fixed at the start, through the target's
 * position and on beyond it. Where the target goes afterwards changes nothing.
 */
#include "combat/skills/actions/DashSkillAction.h"

#include "battle/units/IAttack.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Time.h"

#include <algorithm>

Routine DashSkillAction::MainRoutine() {
    const IAttack* attack = GetUnit().GetAttackable();
    if (!attack || attack->IsAttacking() || !attack->HasTarget()) co_return;

    Transform& transform = GetUnit().GetTransform();
    const Vec2 start(transform.GetPosition());
    const Vec2 target(attack->GetTarget()->GetUnit().GetTransform().GetPosition());
    // From (0, 0) with the target at (3, 4) and a passing distance of 5, the way is (6, 8), 10
    // long.
    const Vec2 way = target + Normalized(target - start) * _settings.passingDistance - start;
    const Vec3 direction(Normalized(way), 0.0f);
    if (_settings.dashSpeed <= 0.0f || direction == Vec3(0.0f)) co_return;

    float left = glm::length(way);
    while (true) {
        // The last step is cut to what is left, so it does not overshoot.
        const float step = std::min(left, _settings.dashSpeed * Time::Delta());
        transform.SetPosition(transform.GetPosition() + direction * step);
        left -= step;
        if (left <= 0.0f || attack->IsAttacking()) co_return;
        co_await NextFrame();
    }
}
