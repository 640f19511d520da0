/*
 * Runs a charge as a chain of dashes while a damage object is fixed to the caster's body.
 * UpdateValues sets the end time and the dash limit, so it has to run before MainRoutine. That
 * routine spawns the carried object, applies a rush effect to the caster and gives the effect a
 * new target at each arrival. A second routine may lay a trail meanwhile. CleanUp undoes what a
 * run leaves behind, and SkillRush adds awakening bonuses to the same values.
 */
#include "combat/skills/actions/Rush.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/IEffectable.h"
#include "battle/entities/DefaultRotation.h"
#include "combat/damage/ISkillDamageProcessor.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/objects/IDamageObject.h"
#include "combat/skills/actions/UnitPoints.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/IDamageObjectSpawner.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/Chance.h"
#include "framework/TransformExtension.h"
#include "progression/skills/ISkill.h"

void Rush::Settings::Fields(FieldVisitor& fields) {
    fields("duration", duration)("rushFinishDelay", rushFinishDelay)("maxDash", maxDash)("dashScanRadius", dashScanRadius)("rushOverDist", rushOverDist);
    fields("rushDOSpawnerGenerator", rushDOSpawnerGenerator)("rushEffectGenerator", rushEffectGenerator);
    fields("hasTrailDO", hasTrailDO)("trailDamageMultiplier", trailDamageMultiplier)("trailDOSpawnerGenerator", trailDOSpawnerGenerator);
}

// The rush generator is dereferenced at once and must be set, while the trail generator may be
// null.
Rush::Rush(const SkillActionGenerator& generator, const Settings& settings)
    : SkillAction(generator), _settings(settings), _rushDOSpawner(settings.rushDOSpawnerGenerator->GenerateDamageObjectSpawner()) {
    if (settings.trailDOSpawnerGenerator) _trailDOSpawner = settings.trailDOSpawnerGenerator->GenerateDamageObjectSpawner();
}

// Defined here because the header only forward-declares IDamageObjectSpawner, and destroying a
// unique_ptr needs the complete type.
Rush::~Rush() = default;

void Rush::Bind(WorldUnit& unit) {
    _rushDOSpawner->SetUnit(unit);
    if (_trailDOSpawner) _trailDOSpawner->SetUnit(unit);
}

// Limits are copied afresh from the settings on each call, so bonuses that a subclass adds
// afterwards don't pile up from one use to the next.
void Rush::UpdateValues() {
    // The time runs from here, so spawning the damage object in MainRoutine already uses up some
    // of the duration.
    _finishTime = Time::Now() + _settings.duration;
    _maxDash = _settings.maxDash;
    _hasTrailDO = _settings.hasTrailDO;
    if (IDamageProcessor* damage = _rushDOSpawner->GetDOInitializationArgs().damageProcessor.get()) damage->UpdateValues();
}

Routine Rush::MainRoutine() {
    co_await _rushDOSpawner->SpawnRoutine([this](IDamageObject& object) { Carry(object); });
    // Awakening can turn the flag on where the data has no trail spawner, so both are tested. The
    // shared pointer keeps this action alive as long as the trail routine runs.
    if (_hasTrailDO && _trailDOSpawner) _trailDOSpawnRoutine = GetCaster().StartRoutine(TrailRoutine(std::static_pointer_cast<Rush>(shared_from_this())));

    // Remembered so that CleanUp can take the effect off this unit, even if the routine is stopped
    // halfway.
    _rushing = GetUnit();
    const auto rush = _settings.rushEffectGenerator->Generate();
    rush->SetCaster(_rushing);
    // It is there at once.
    rush->SetTargetPoint(GetUnit().GetTransform().GetPosition());
    if (GetUnit().GetEffectable()) GetUnit().GetEffectable()->ApplyEffect(rush);

    int32_t dash = 0;
    while (!Time::IsDue(_finishTime)) {
        if (rush->IsArrived()) {
            // Tested on arrival, so the last dash is completed unless time runs out. With a limit
            // of 2, the arrivals at counts 0 and 1 start dashes and the one at count 2 ends the
            // loop.
            if (dash == _maxDash) break;
            co_await NextFixedStep();
            rush->SetTargetPoint(FindRushTargetPoint());
            ++dash;
        }
        co_await NextFrame();
    }
    co_await Seconds(_settings.rushFinishDelay);
}

void Rush::Carry(IDamageObject& object) {
    _carried.push_back(object.GetEntity());
    TransformExtension::SetParentAndResetPosRot(object.GetEntity().GetObject(), &GetPointOf(GetUnit(), -1));
    // The scale is set apart from position and rotation, so that the object takes on the size of
    // the body it hangs on.
    object.GetEntity().GetTransform().SetLocalScale(Vec3(1.0f));
}

// Aims past an enemy in range: from (0, 0) with the enemy at (3, 4) and rushOverDist 2, the point
// is (4.2, 5.6), then scattered within 1 unit. Without an enemy it picks a random point within a
// fifth of the scan radius, 2 units for a radius of 10, and adds the overshoot without scatter.
Vec3 Rush::FindRushTargetPoint() const {
    const Vec2 place(GetUnit().GetTransform().GetPosition());
    const Collider* enemy = Physics::Get().FindInCircle(place, _settings.dashScanRadius, GetUnit().GetEnemyMask());
    const Vec2 target = enemy ? Vec2(enemy->GetObject().GetTransform().GetPosition()) : GameUtils::GetRandomPointInsideCircle(place, _settings.dashScanRadius / 5.0f);
    const Vec2 beyond = target + Normalized(target - place) * _settings.rushOverDist;
    return Vec3(enemy ? GameUtils::GetRandomPointInsideCircle(beyond, 1.0f) : beyond, 0.0f);
}

Routine Rush::TrailRoutine(std::shared_ptr<Rush> self) {
    if (const auto& damage = self->_rushDOSpawner->GetDOInitializationArgs().damageProcessor) {
        // The trail works on a clone, so its own damage can be set apart from the rush's: 200 with
        // a multiplier of 0.5 gives 100.
        std::shared_ptr<IDamageProcessor> trailDamage = damage->Clone(false);
        trailDamage->SetDamage(ToInt64(self->_settings.trailDamageMultiplier * static_cast<double>(damage->GetDamage())));
        self->_trailDOSpawner->GetDOInitializationArgs().damageProcessor = std::move(trailDamage);
    }
    // Capturing self by reference holds because it lives in this coroutine's frame, which waits
    // until the spawning is done.
    co_await self->_trailDOSpawner->SpawnRoutine([&self](IDamageObject& object) {
        Transform& transform = object.GetEntity().GetTransform();
        transform.SetPosition(self->GetUnit().GetTransform().GetPosition());
        transform.SetRotation(DefaultRotation);
    });
}

void Rush::CleanUp() {
    _trailDOSpawnRoutine.Stop();
    // The members are emptied before their contents are used, so a repeated call finds nothing
    // left to undo.
    const WorldUnit* unit = std::exchange(_rushing, {}).Get();
    if (unit && unit->GetEffectable()) unit->GetEffectable()->RemoveEffect(RushEffect::ID);
    for (const auto& carried : std::exchange(_carried, {})) {
        if (carried) carried->Despawn(true);
    }
}

// The spawner's base damage plus the table's value for the level: 100 and 25 give 125.
int64_t SkillRush::Settings::GetDamageAt(int32_t level) const { return rushDOSpawnerGenerator->GetDOStats().damage + tables.levelStats.damage.GetValueAt(level); }

void SkillRush::Bind(WorldUnit& unit) {
    Rush::Bind(unit);
    ISkillDamageProcessor::SetSkill(GetSpawner().GetDOInitializationArgs().damageProcessor.get(), &GetSkill());
}

void SkillRush::UpdateValues() {
    Rush::UpdateValues();
    const int32_t awakening = GetSkill().GetAwakening();
    if (IDamageProcessor* damage = GetSpawner().GetDOInitializationArgs().damageProcessor.get()) _settings.tables.SetEffectProcessor(*damage, awakening);
    // The effect processor above is set in either case; this flag governs just the bonuses to
    // dashes and trail.
    if (!_settings.tables.overrideAwakeningStats) return;
    _maxDash += GetAtAwakening(_settings.tables.awakeningStats.maxDash, awakening);
    // Awakening can add a trail but can't take away one that the settings already grant.
    _hasTrailDO |= GetAtAwakening(_settings.tables.awakeningStats.hasTrailDO, awakening);
}
