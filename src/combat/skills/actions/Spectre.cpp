/*
 * Places a fan of spectres around a random centre near the caster and keeps balls flying between
 * them until time runs out. MainRoutine moves the balls each frame, while a separate routine deals
 * damage around them at intervals; both work on the same ball list. UpdateValues has to run first,
 * as it sets the end time and the counts. CleanUp stops the damage and destroys what was spawned.
 */
#include "combat/skills/actions/Spectre.h"

#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "combat/damage/ISkillDamageProcessor.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/Chance.h"
#include "framework/PlaneMath.h"
#include "progression/skills/ISkill.h"

#include <glm/gtx/norm.hpp>

/// So near to a spectre a ball is thrown on.
static constexpr float ARRIVAL_DISTANCE = 0.5f;

void Spectre::Settings::Fields(FieldVisitor& fields) {
    fields("duration", duration)("spectreCount", spectreCount)("range", range)("randomRadius", randomRadius)("maxAngle", maxAngle);
    fields("spectreSpawn", spectreSpawn)("ballCount", ballCount)("ballSize", ballSize)("ballSpeed", ballSpeed)("damageInterval", damageInterval);
    fields("ballSpawn", ballSpawn)("ballHitVfxSpawn", ballHitVfxSpawn)("damageProcessorGenerator", damageProcessorGenerator);
}

void Spectre::Bind(WorldUnit& unit) {
    _targetMask = unit.GetEnemyMask();
    _damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit);
}

// Range and counts start again from the settings, so that awakening bonuses and a lowered spectre
// count don't carry over to the next use.
void Spectre::UpdateValues() {
    _finishTime = Time::Now() + _settings.duration;
    _damageProcessor->UpdateValues();
    _range = _settings.range;
    _spectreCount = _settings.spectreCount;
    _ballCount = _settings.ballCount;
}

Routine Spectre::MainRoutine() {
    // Asked before anything appears, because it may change the number of spectres. If refused, the
    // skill still takes its full time.
    if (!ConsumeCost()) {
        co_await Seconds(_settings.duration);
        co_return;
    }
    Appear();
    _damageRoutine = GetCaster().StartRoutine(DamageRoutine(std::static_pointer_cast<Spectre>(shared_from_this())));
    while (!Time::IsDue(_finishTime)) {
        MoveBalls();
        co_await NextFrame();
    }
}

void Spectre::Appear() {
    const Vec2 center = GameUtils::GetRandomPointInsideCircle(Vec2(GetUnit().GetTransform().GetPosition()), _settings.randomRadius);
    for (int32_t i = 0; i < _spectreCount; ++i) {
        // The angle is divided by the count, not by the gaps, so a full circle doesn't put two
        // spectres on one spot: 360 degrees for 4 gives 0, 90, 180 and 270.
        const float angle = _settings.maxAngle / static_cast<float>(_spectreCount) * static_cast<float>(i);
        _spectres.push_back(VFX::Spawn(_settings.spectreSpawn, Vec3(center + _range * GameUtils::ToVectorFromAngle(angle), 0.0f)).Get());
    }
    // Balls need a target index, and there is none in an empty ring.
    if (_spectreCount < 1) return;
    for (int32_t i = 0; i < _ballCount; ++i) {
        Ball ball{VFX::Spawn(_settings.ballSpawn, Vec3(center, 0.0f)).Get()};
        Throw(ball, Random::Range(0, _spectreCount));
        _balls.push_back(ball);
    }
}

// Sets a velocity once per throw: from (0, 0) to a spectre at (3, 4) with speed 10 it is (6, 8)
// per second. If the ball or the spectre is gone, the index changes but the old velocity stays.
void Spectre::Throw(Ball& ball, int32_t targetIndex) {
    ball.targetIndex = targetIndex;
    const VFX* target = _spectres[static_cast<size_t>(targetIndex)].Get();
    if (target && ball.entity) ball.moveVector = Normalized(target->GetTransform().GetPosition() - ball.entity->GetTransform().GetPosition()) * _settings.ballSpeed;
}

void Spectre::MoveBalls() {
    for (Ball& ball : _balls) {
        const VFX* target = _spectres[static_cast<size_t>(ball.targetIndex)].Get();
        // A ball whose spectre has gone stays where it is.
        if (!ball.entity || !target) continue;
        Transform& transform = ball.entity->GetTransform();
        const Vec3 goal = target->GetTransform().GetPosition();
        // Squared distances are compared throughout, which saves the roots; the arrival distance
        // of 0.5 becomes 0.25.
        const float sqrDistance = glm::distance2(transform.GetPosition(), goal);
        // With a single one there is nobody to throw it to.
        if (_spectreCount > 1 && sqrDistance < ARRIVAL_DISTANCE * ARRIVAL_DISTANCE) {
            // The ball's own target is left out, so it flies on to another spectre, and moves
            // towards it in this same frame.
            Throw(ball, GameUtils::GetRandomExcept(0, _spectreCount, ball.targetIndex));
            VFX::SpawnAsync(_settings.ballHitVfxSpawn, transform.GetPosition());
        } else if (glm::length2(ball.moveVector * Time::Delta()) >= sqrDistance) {
            // At a low frame rate it would fly past.
            transform.SetPosition(goal);
            // With a step of 2 and 1.5 left to go, 4 is at least 2.25 and the ball is put on its
            // spectre. The next frame finds it arrived and throws it on; with a single spectre it
            // just stays there.
            continue;
        }
        transform.SetPosition(transform.GetPosition() + ball.moveVector * Time::Delta());
    }
}

// Has no end of its own and runs until CleanUp stops it. The shared pointer keeps the action alive
// meanwhile.
Routine Spectre::DamageRoutine(std::shared_ptr<Spectre> self) {
    while (true) {
        co_await NextFixedStep();
        // A hit may end the battle, and clear the balls.
        std::vector<Vec2> places;
        for (const Ball& ball : self->_balls) {
            if (ball.entity) places.push_back(Vec2(ball.entity->GetTransform().GetPosition()));
        }
        for (const Vec2 place : places) {
            // Each ball searches for itself, so an enemy within reach of two balls is struck twice
            // in one round.
            for (Collider* collider : Physics::Get().FindAllInCircle(place, self->_settings.ballSize, self->_targetMask)) {
                if (auto* target = collider->GetObject().GetComponent<IDamageable>()) self->_damageProcessor->ProcessDamage(*target);
            }
        }
        co_await Seconds(self->_settings.damageInterval);
    }
}

void Spectre::CleanUp() {
    // Stopped first, so that no further round of damage starts while the balls are being removed.
    _damageRoutine.Stop();
    for (const auto& spectre : std::exchange(_spectres, {})) {
        if (spectre) spectre->Destroy();
    }
    for (const Ball& ball : std::exchange(_balls, {})) {
        if (ball.entity) ball.entity->Destroy();
    }
}

void SkillSpectre::Bind(WorldUnit& unit) {
    Spectre::Bind(unit);
    ISkillDamageProcessor::SetSkill(&GetDamageProcessor(), &GetSkill());
}

void SkillSpectre::UpdateValues() {
    Spectre::UpdateValues();
    const int32_t awakening = GetSkill().GetAwakening();
    // Set even where the awakening stats below are not in use.
    _settings.tables.SetEffectProcessor(GetDamageProcessor(), awakening);
    if (!_settings.tables.overrideAwakeningStats) return;
    const AwakeningStats& awakened = _settings.tables.awakeningStats;
    _range += GetAtAwakening(awakened.range, awakening);
    // Added to the value just reset by the base: 3 spectres and a bonus of 1 make 4 on each use.
    _spectreCount += GetAtAwakening(awakened.spectreCount, awakening);
    _ballCount += GetAtAwakening(awakened.ballCount, awakening);
}
