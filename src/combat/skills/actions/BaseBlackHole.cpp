/*
 * Spawns the hole's damage object, keeps the pull on units inside it, and ends both. A subclass's
 * MainRoutine calls OpenRoutine with a place; HandleOpened then subscribes to the object's trigger
 * events, which list units in _idToTarget and give them the effect, or undo both. When the time is
 * up the hole may explode, and CleanUp removes what is left, also after a run that was cut off.
 */
#include "combat/skills/actions/BaseBlackHole.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/effects/IEffectable.h"
#include "battle/entities/DefaultRotation.h"
#include "combat/effects/StatusEffectGenerators.h"
#include "combat/objects/IDamageObject.h"
#include "combat/objects/ITriggerNotify.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/DamageObjectSpawner.h"
#include "engine/core/Math.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void BaseBlackHole::Settings::Fields(FieldVisitor& fields) {
    fields("duration", duration)("scanRadius", scanRadius)("blackHoleDOSpawnerGenerator", blackHoleDOSpawnerGenerator);
    fields("blackHoleEffectGenerator", blackHoleEffectGenerator)("hasExplosion", hasExplosion)("explosionMultiplier", explosionMultiplier);
    fields("explosionDamageObjectSpawnerGenerator", explosionDamageObjectSpawnerGenerator);
}

// The hole's spawner generator must be set, as it is used here at once. The settings are kept by
// reference and have to outlive the action.
BaseBlackHole::BaseBlackHole(const SkillActionGenerator& generator, const Settings& settings)
    : SkillAction(generator), _settings(settings), _blackHoleDOSpawner(settings.blackHoleDOSpawnerGenerator->GenerateDamageObjectSpawner()) {}

BaseBlackHole::~BaseBlackHole() = default;

IDamageProcessor* BaseBlackHole::GetDamageProcessor() const { return _blackHoleDOSpawner->GetDOInitializationArgs().damageProcessor.get(); }

void BaseBlackHole::Bind(WorldUnit& unit) { _blackHoleDOSpawner->SetUnit(unit); }

// Duration and explosion are copied, so that a subclass can change them for one cast while the
// settings stay as they are.
void BaseBlackHole::UpdateValues() {
    _duration = _settings.duration;
    _hasExplosion = _settings.hasExplosion;
    // Whatever has to be loaded first: the cast began now.
    _finishTime = Time::Now();
}

Collider* BaseBlackHole::FindTarget() const {
    return Physics::Get().FindInCircle(Vec2(GetUnit().GetTransform().GetPosition()), _settings.scanRadius, _blackHoleDOSpawner->GetDOInitializationArgs().targetMask);
}

Routine BaseBlackHole::OpenRoutine(Vec2 place) {
    _blackHolePoint = Vec3(place, 0.0f);
    _blackHoleDOSpawner->SetSpawnPosition(_blackHolePoint);
    co_await _blackHoleDOSpawner->SpawnRoutine([this](IDamageObject& object) { HandleOpened(object); });
    // _finishTime holds the moment of the cast. Cast at 10 with a duration of 5 and opened at
    // 10.8, the hole stays 4.2 seconds more; if loading took longer than 5, there is no wait at
    // all.
    if (const double left = _finishTime + _duration - Time::Now(); left > 0.0) co_await Seconds(left);
    // A run that is stopped early doesn't get here, so it ends without an explosion.
    if (_hasExplosion) Explode();
}

static void Place(IDamageObject& object, Vec3 point) {
    Transform& transform = object.GetEntity().GetTransform();
    transform.SetPosition(point);
    transform.SetRotation(DefaultRotation);
}

void BaseBlackHole::HandleOpened(IDamageObject& object) {
    _blackHoleDO = object.GetEntity();
    Place(object, _blackHolePoint);
    if (auto* notifier = dynamic_cast<ITriggerNotify*>(&object)) {
        _whileOpen += notifier->OnTriggerEnterEvent.Add([this](Collider& other) { HandleTriggerEnter(other); });
        _whileOpen += notifier->OnTriggerExitEvent.Add([this](Collider& other) { HandleTriggerExit(other); });
    }
}

void BaseBlackHole::HandleTriggerEnter(Collider& collider) {
    auto* unit = collider.GetObject().GetComponent<WorldUnit>();
    // emplace fails for a unit that is already listed, so one that enters with several colliders
    // is pulled once.
    if (!unit || !_idToTarget.emplace(unit->GetInstanceId(), *unit).second || !unit->GetEffectable()) return;
    const auto pull = _settings.blackHoleEffectGenerator->Generate();
    pull->SetCaster(GetUnit());
    pull->SetHolePoint(_blackHolePoint);
    unit->GetEffectable()->ApplyEffect(pull);
}

void BaseBlackHole::HandleTriggerExit(Collider& collider) {
    const auto* unit = collider.GetObject().GetComponent<WorldUnit>();
    // erase returns 0 for a unit that isn't listed, and then no effect is taken off.
    if (unit && _idToTarget.erase(unit->GetInstanceId()) && unit->GetEffectable()) unit->GetEffectable()->RemoveEffect(BlackHoleEffect::ID);
}

/// It goes on when the action has long ended.
static Routine RunSpawner(std::shared_ptr<IDamageObjectSpawner> spawner, Vec3 point) {
    // Spawner and point live in this routine's own frame; nothing here refers to the action.
    co_await spawner->SpawnRoutine([point](IDamageObject& object) { Place(object, point); });
}

void BaseBlackHole::Explode() {
    if (!_settings.explosionDamageObjectSpawnerGenerator || !GetDamageProcessor()) return;
    std::shared_ptr<IDamageObjectSpawner> spawner = _settings.explosionDamageObjectSpawnerGenerator->GenerateDamageObjectSpawner();
    spawner->SetUnit(GetUnit());
    // A copy, since scaling the hole's own processor would carry over to its later damage. 200
    // with a multiplier of 1.5 becomes 300.
    std::shared_ptr<IDamageProcessor> damage = GetDamageProcessor()->Clone(false);
    damage->SetDamage(ToInt64(static_cast<double>(damage->GetDamage()) * _settings.explosionMultiplier));
    spawner->GetDOInitializationArgs().damageProcessor = std::move(damage);
    spawner->SetSpawnPosition(_blackHolePoint);
    // Started on the caster directly and not kept in _runs, so the Finish that follows doesn't
    // stop it.
    GetCaster().StartRoutine(RunSpawner(std::move(spawner), _blackHolePoint));
}

void BaseBlackHole::CleanUp() {
    // Unsubscribed first, so that exits which the despawning may raise don't come back here.
    _whileOpen.Reset();
    // The map is emptied before the loop, so nothing that RemoveEffect sets off can change it
    // meanwhile; units that have gone are skipped.
    for (const auto& [id, target] : std::exchange(_idToTarget, {})) {
        if (target && target->GetEffectable()) target->GetEffectable()->RemoveEffect(BlackHoleEffect::ID);
    }
    if (WorldGameEntity* hole = std::exchange(_blackHoleDO, {}).Get()) hole->Despawn(true);
}
