/*
 * Finds an enemy, stays with it and strikes only while one is held. A round scans only when the
 * tracer is empty, then brings the damage up to date and waits for the subclass's StrikeRoutine.
 * SetUnit must come before activation, since it makes the damage processor used here.
 */
#include "combat/modules/SeekingModule.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/game/Game.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/TransformExtension.h"

void SeekingModule::SetUnit(WorldUnit& unit) {
    UnitModule::SetUnit(unit);
    _damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit);
}

void SeekingModule::ScanTarget() {
    const Collider* found = Physics::Get().FindInCircle(Vec2(_scanPoint), GetScanRadius(), GetUnit().GetEnemyMask());
    // An empty scan leaves the tracer as it is.
    if (found) _tracer.SetTarget(found->GetObject().GetComponent<IDamageable>());
}

WorldGameEntity& SeekingModule::SpawnBelow(SceneObject& parent, const EntitySpawn& spawn, const WorldGameEntityInitializationArgs& args) const {
    WorldGameEntity& entity = GetUnit().GetGame()->SpawnGameEntity(spawn, parent.GetTransform().GetPosition(), &parent, &args);
    // One from a pool takes the place in the world for its place below its parent.
    TransformExtension::SetParentAndResetPosRot(entity.GetObject(), &parent);
    return entity;
}

Routine SeekingModule::ActRoutine() {
    if (!_tracer.GetTarget()) {
        co_await NextFixedStep();
        ScanTarget();
    }
    // Nobody was found: the next scan comes one interval later.
    if (!_tracer.GetTarget()) co_return;
    // Right before the strike, so that changes since the last one count.
    _damageProcessor->UpdateValues();
    co_await StrikeRoutine();
}
