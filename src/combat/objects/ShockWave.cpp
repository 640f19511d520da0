/*
 * Grows a ring at a steady rate and damages each unit it meets once, until its lifetime is over.
 * OnCreate finds the detector that the other steps rely on. Initialize resets the wave, Launch
 * then gives it mask and processor, and while the wave is active the detector's event leads to
 * HandleCollisionTrigger. Launch has to follow Initialize, which clears the processor.
 */
#include "combat/objects/ShockWave.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/WorldUnit.h"
#include "combat/objects/CircleEdgeCollisionDetector.h"
#include "engine/core/Time.h"
#include "engine/physics/Collider.h"

#include <stdexcept>

void ShockWave::Fields(FieldVisitor& fields) {
    WorldGameEntity::Fields(fields);
    fields("shockWaveScaleUpSpeed", _shockWaveScaleUpSpeed)("lifeTime", _lifeTime);
}

void ShockWave::OnCreate() {
    _collisionDetector = GetObject().GetComponent<CircleEdgeCollisionDetector>();
    if (!_collisionDetector) throw std::logic_error("A shock wave needs a CircleEdgeCollisionDetector: " + GetObject().GetName());
    WorldGameEntity::OnCreate();
}

void ShockWave::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    _despawnTime = Time::Now() + _lifeTime;
    _targetInstanceIds.clear();
    _damageProcessor = nullptr;
    SetScale(1.0f);
    WorldGameEntity::Initialize(instanceId, game, args);
    _collisionDetector->Initialize();
}

void ShockWave::Launch(const WorldUnit& unit, std::shared_ptr<IDamageProcessor> damageProcessor) {
    _collisionDetector->SetTargetMask(unit.GetEnemyMask());
    _damageProcessor = std::move(damageProcessor);
}

void ShockWave::Activate() {
    WorldGameEntity::Activate();
    _collisionDetector->Activate();
    _onCollision = _collisionDetector->OnCollisionTriggerEvent.Add([this] { HandleCollisionTrigger(); });
}

void ShockWave::Deactivate() {
    WorldGameEntity::Deactivate();
    _collisionDetector->Deactivate();
    _onCollision.Reset();
}

void ShockWave::SetScale(float scale) {
    _scale = scale;
    GetTransform().SetLocalScale(Vec3(scale));
    // The detector is told the scale separately, so both have to be set together for the hits to
    // match the ring.
    _collisionDetector->SetScale(scale);
}

void ShockWave::OnUpdate() {
    if (Time::IsPast(_despawnTime)) Despawn(true);
    else SetScale(_scale + Time::Delta() * _shockWaveScaleUpSpeed);
}

void ShockWave::HandleCollisionTrigger() {
    // A hit may end the battle, and this wave with it.
    const std::shared_ptr<IDamageProcessor> damageProcessor = _damageProcessor;
    // A copy, so that the loop doesn't depend on the detector's list while hits are dealt.
    const std::vector<Collider*> colliders = _collisionDetector->GetCollisionColliders();
    for (const Collider* collider : colliders) {
        if (!damageProcessor || IsDespawned()) return;
        const auto* unit = collider->GetObject().GetComponent<WorldUnit>();
        // The id goes in before the damage is dealt, so a trigger raised during this hit finds the
        // unit already known.
        if (unit && _targetInstanceIds.insert(unit->GetInstanceId()).second && unit->GetDamageable()) damageProcessor->ProcessDamage(*unit->GetDamageable());
    }
}
