/*
 * Once per interval, puts the configured effects on the enemies in a circle around the unit and
 * shows one visual effect there.
 */
#include "combat/modules/StatusEffectModule.h"

#include "battle/effects/IEffectable.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

void StatusEffectModule::Settings::Fields(FieldVisitor& fields) {
    fields("duration", duration)("interval", interval)("effectRadius", effectRadius);
    fields("statusEffectProcessor", statusEffectProcessor)("vfxSpawn", vfxSpawn);
}

Routine StatusEffectModule::ActRoutine() {
    co_await NextFixedStep();
    // Read once, before any effect is applied, so that the search and the visual share one place.
    const Vec3 place = GetUnitPosition();
    for (Collider* collider : Physics::Get().FindAllInCircle(Vec2(place), _settings.effectRadius, GetUnit().GetEnemyMask())) {
        if (auto* target = collider->GetObject().GetComponent<IEffectable>()) _settings.statusEffectProcessor.ProcessEffect(target, GetUnit(), GetDuration());
    }
    // Shown even when nobody was in reach.
    VFX::Spawn(_settings.vfxSpawn, place);
}
