/*
 * Fits two pet skills to the soul of the attack before they run, starting from the authored
 * settings each time, so that repeated casts don't add up.
 */
#include "game/souls/SoulSkillActions.h"

#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/spawners/DamageObjectSpawnerGenerator.h"
#include "combat/spawners/IDamageObjectSpawner.h"

void SoulMeteor::UpdateValues() {
    // Without a target, it comes down where the pet looks.
    const IDamageable* target = _attack->GetTarget();
    _targetPoint = target ? target->GetUnit().GetTransform().GetPosition() : GetUnit().GetTransform().GetPosition() + GetUnit().GetForward();
    _settings.tables.Update(GetSpawner().GetDOStats(), _settings.meteorDOSpawnerGenerator->GetDOStats(), GetSpawner().GetDOInitializationArgs().damageProcessor.get(), *_attack);
}

void SoulRush::UpdateValues() {
    Rush::UpdateValues();
    // Last, so that the count grown by soul is the one that stands. An authored 2 with 1 per soul
    // becomes 5 at 3 soul.
    _settings.tables.Update(_maxDash, _settings.maxDash, GetSpawner().GetDOInitializationArgs().damageProcessor.get(), *_attack);
}
