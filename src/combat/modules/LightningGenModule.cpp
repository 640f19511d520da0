/*
 * Keeps one lightning below the unit for a whole activation. MainRoutine spawns it switched off
 * before the seeking rhythm starts, since StrikeRoutine relies on it being there, and CleanUp
 * takes it away.
 */
#include "combat/modules/LightningGenModule.h"

#include "combat/beams/ChainLightning.h"

Routine LightningGenModule::MainRoutine() {
    LightningInitializationArgs args;
    args.targetMask = GetUnit().GetEnemyMask();
    args.damageProcessor = GetDamageProcessor();
    auto& lightning = dynamic_cast<ChainLightning&>(SpawnBelow(GetUnit().GetObject(), _settings.lightningSpawn, args));
    _lightning = lightning;
    lightning.Deactivate();
    co_await SeekingModule::MainRoutine();
}

Routine LightningGenModule::StrikeRoutine() {
    _lightning->Activate();
    _lightning->SetTarget(*GetTracer().GetTarget());
    // The chain itself sets the length of a strike, so the next interval begins only when it is
    // through.
    co_await _lightning->ChainRoutine();
    _lightning->Deactivate();
}

void LightningGenModule::CleanUp() {
    SeekingModule::CleanUp();
    if (ChainLightning* lightning = std::exchange(_lightning, {}).Get()) lightning->Despawn(true);
}
