/*
 * Hits whatever can be damaged in a circle around its unit, each time ActRoutine runs. The hits go
 * through the processor that SetUnit makes, so SetUnit has to come first.
 */
#include "combat/modules/DamageModule.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/units/IDamageable.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void DamageModule::Settings::Fields(FieldVisitor& fields) {
    fields("damage", damage)("interval", interval)("damageRadius", damageRadius);
    fields("damageProcessorGenerator", damageProcessorGenerator)("vfxSpawn", vfxSpawn);
}

void DamageModule::SetUnit(WorldUnit& unit) {
    UnitModule::SetUnit(unit);
    _damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit);
}

Routine DamageModule::ActRoutine() {
    // There is no further wait after this one, so the position, the visual effect and the search
    // all belong to the same step.
    co_await NextFixedStep();
    // Once for each act and before the first hit, not once for each target.
    _damageProcessor->UpdateValues();
    const Vec3 place = GetUnitPosition();
    VFX::Spawn(_settings.vfxSpawn, place);
    for (Collider* collider : Physics::Get().FindAllInCircle(Vec2(place), _settings.damageRadius, GetUnit().GetEnemyMask())) {
        if (auto* target = collider->GetObject().GetComponent<IDamageable>()) _damageProcessor->ProcessDamage(*target);
    }
}
