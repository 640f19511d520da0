/*
 * Hangs a shield on somebody, waits out its duration, then explodes it and takes it away. The
 * strike lasts as long as the shield, so a module never has two at once.
 */
#include "combat/modules/ShieldGenModule.h"

#include "battle/game/Game.h"
#include "battle/health/ExtendableDamageable.h"
#include "combat/objects/Shield.h"

Routine ShieldGenModule::StrikeRoutine() {
    ExtendableDamageable* target = GetShieldTarget();
    if (!target) co_return;
    ShieldInitializationArgs args;
    args.targetMask = GetUnit().GetEnemyMask();
    args.damageProcessor = GetDamageProcessor();
    auto& shield = dynamic_cast<Shield&>(GetUnit().GetGame()->SpawnGameEntity(_settings.shieldSpawn, GetUnitPosition(), &args));
    _shield = shield;
    target->AddShield(shield);
    co_await Seconds(shield.GetDuration());
    // Whom it hung on may have gone, and taken it along.
    if (_shield) _shield->Explode();
    TakeAway();
}

void ShieldGenModule::TakeAway() {
    // Runs after a strike and at deactivation; whichever comes second finds the reference empty
    // and does nothing.
    if (Shield* shield = std::exchange(_shield, {}).Get()) shield->Despawn(true);
}

void ShieldGenModule::CleanUp() {
    SeekingModule::CleanUp();
    TakeAway();
}
