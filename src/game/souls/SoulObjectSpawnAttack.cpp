/*
 * Lets a pet attack by spawning damage objects, in one or more rounds. Values are updated once,
 * then the extensions change them, and all rounds use the result. Each round places the spawner,
 * starts it, tells the listeners and waits until it is done. Objects that are attached or managed
 * are remembered, so that they can be removed after a round or when the attack is deactivated.
 */
#include "game/souls/SoulObjectSpawnAttack.h"

#include "battle/entities/DefaultRotation.h"
#include "battle/units/IScanner.h"
#include "battle/units/WorldPet.h"
#include "combat/objects/IDamageObject.h"
#include "engine/physics/Collider.h"
#include "framework/PlaneMath.h"
#include "framework/TransformExtension.h"
#include "game/souls/SoulParts.h"

void SoulObjectSpawnAttack::Fields(FieldVisitor& fields) {
    SoulAttack::Fields(fields);
    fields("objectSpawnerGenerator", _objectSpawnerGenerator)("spawnPoint", _spawnPoint)("spawnRotation", _spawnRotation);
    fields("spawnDelay", _spawnDelay)("delayBeforeAttackFinish", _delayBeforeAttackFinish)("manageObject", _manageObject);
}

void SoulObjectSpawnAttack::Initialize(WorldUnit& unit) {
    SoulAttack::Initialize(unit);
    _damageObjectSpawner = _objectSpawnerGenerator->GenerateDamageObjectSpawner();
    // The same object seen through its soul side. The pointer is good for as long as
    // _damageObjectSpawner holds it.
    _soulSpawner = &RequireSoulPart<ISoulDamageObjectSpawner>(_damageObjectSpawner.get(), *this);
    _extensions = GetObject().GetComponents<Extension>();
    // Comes last, when the spawner is there for the extensions to use.
    for (Extension* extension : _extensions) extension->Initialize();
}

void SoulObjectSpawnAttack::Deactivate() {
    SoulAttack::Deactivate();
    DespawnObjects();
}

Routine SoulObjectSpawnAttack::AttackRoutine() {
    // Of the last target, where there is none any more.
    Vec2 targetPosition(0.0f);
    if (const IDamageable* target = GetTarget()) targetPosition = Vec2(target->GetUnit().GetTransform().GetPosition());
    // Must come before the extensions: they multiply what this has set.
    _soulSpawner->UpdateValues();
    for (Extension* extension : _extensions) extension->PrepareAttack();

    const int32_t repeats = GetRepeatCount();
    for (int32_t i = 0; i < repeats; ++i) {
        // The delay lies between rounds, so three rounds wait twice. A new target is sought just
        // when the old one is gone.
        if (i > 0) {
            co_await Seconds(GetRepeatDelay());
            if (!HasTarget()) {
                co_await NextFixedStep();
                FindTarget();
            }
        }
        PlayAttackAnimation();
        co_await Seconds(_spawnDelay);
        // Placed after the delay, where the target is now. The position is also written back, so a
        // later round without a target still strikes the last known place.
        PlaceSpawner(targetPosition);
        const bool isKept = _manageObject || _spawnPoint == EObjectSpawnPoint::Attached;
        IDamageObjectSpawner::OnSpawned onSpawned;
        // Otherwise the callback stays empty, and the objects live on without this attack.
        if (isKept) onSpawned = [this](IDamageObject& object) { Keep(object); };
        // Started first and awaited below, so that listeners hear of the round while it may still
        // be spawning.
        const RoutineHandle round = StartRoutine(_damageObjectSpawner->SpawnRoutine(std::move(onSpawned)));
        OnObjectSpawnedEvent();
        co_await round;
        if (_delayBeforeAttackFinish > 0.0f) co_await Seconds(_delayBeforeAttackFinish);
        // Before the next round begins. Objects that are attached but not managed stay until
        // Deactivate.
        if (_manageObject) DespawnObjects();
    }
}

void SoulObjectSpawnAttack::PlaceSpawner(Vec2& targetPosition) const {
    if (const IDamageable* target = GetTarget()) targetPosition = Vec2(target->GetUnit().GetTransform().GetPosition());
    // With any other spawn point than those named here, the spawner keeps the position that it
    // has.
    if (_spawnPoint == EObjectSpawnPoint::Target) _damageObjectSpawner->SetSpawnPosition(Vec3(targetPosition, 0.0f));
    else if (_spawnPoint == EObjectSpawnPoint::AttackPoint || _spawnPoint == EObjectSpawnPoint::Attached) {
        _damageObjectSpawner->SetSpawnPosition(GetStrikingPoint().GetTransform().GetPosition());
    }
    _damageObjectSpawner->SetSpawnRotation(GetRotation(DefaultEulerAngles));
}

Quat SoulObjectSpawnAttack::GetRotation(Vec3 tilt) const {
    if (_spawnRotation != EObjectSpawnRotation::Forward) return DefaultRotation;
    // The tilt gives x and y; the turn about z comes from where the pet looks.
    return FromDegrees({tilt.x, tilt.y, GameUtils::ToAngleFromDirection(Vec2(GetUnit().GetForward()))});
}

// Takes the tilt from the pet's own rotation, where PlaceSpawner takes the default one.
Quat SoulObjectSpawnAttack::GetSpawnRotation() const { return GetRotation(ToDegrees(GetUnit().GetTransform().GetRotation())); }

void SoulObjectSpawnAttack::Keep(IDamageObject& object) {
    if (_spawnPoint == EObjectSpawnPoint::Attached) TransformExtension::SetParentAndResetPosRot(object.GetEntity().GetObject(), &GetStrikingPoint());
    // Drops objects that are already gone, so the list doesn't grow over a long fight.
    std::erase_if(_spawnedObjects, [](const auto& spawned) { return !spawned; });
    _spawnedObjects.push_back(object.GetEntity());
}

void SoulObjectSpawnAttack::DespawnObjects() {
    // Empties the list before the first object goes, so a change to it during Despawn can't
    // disturb the loop.
    for (const auto& object : std::exchange(_spawnedObjects, {})) {
        if (object) object->Despawn(true);
    }
}

void SoulObjectSpawnAttack::FindTarget() {
    const Collider* found = GetUnit().GetScanner() ? GetUnit().GetScanner()->Scan() : nullptr;
    auto* target = found ? found->GetObject().GetComponent<IDamageable>() : nullptr;
    // Also sets null when the scan finds nothing or the pet has no scanner; the round then goes on
    // with the last position.
    SetTarget(target);
    if (target) GetUnit().UpdateForward(target->GetUnit().GetTransform().GetPosition() - GetUnit().GetTransform().GetPosition());
}
