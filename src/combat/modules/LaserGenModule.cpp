/*
 * Keeps one laser below the unit for a whole activation and switches it on and off for each shot.
 * MainRoutine spawns it switched off and hands over to the seeking rhythm, which runs
 * StrikeRoutine when a target is held. CleanUp takes the laser away.
 */
#include "combat/modules/LaserGenModule.h"

#include "battle/game/Game.h"
#include "combat/beams/BaseLaser.h"
#include "engine/core/Time.h"

void LaserGenModule::Settings::Fields(FieldVisitor& fields) {
    SeekingModule::Settings::Fields(fields);
    fields("laserDuration", laserDuration)("damage", damage)("readyVFXSpawn", readyVFXSpawn)("laserSpawn", laserSpawn);
}

void LaserGenModule::SetUnit(WorldUnit& unit) {
    SeekingModule::SetUnit(unit);
    // Taken once, so the search stays around this spot even when the unit moves on.
    SetScanPoint(GetUnitPosition());
}

Routine LaserGenModule::MainRoutine() {
    LaserInitializationArgs args;
    args.unit = GetUnit();
    args.targetMask = GetUnit().GetEnemyMask();
    args.damageProcessor = GetDamageProcessor();
    auto& laser = dynamic_cast<BaseLaser&>(SpawnBelow(GetLaserPoint(), _settings.laserSpawn, args));
    _laser = laser;
    laser.Deactivate();
    co_await SeekingModule::MainRoutine();
}

Routine LaserGenModule::StrikeRoutine() {
    VFX::Spawn(_settings.readyVFXSpawn, GetUnitPosition());
    _laser->Activate();
    _laser->SetTarget(*GetTracer().GetTarget());
    const double finishTime = Time::Now() + _settings.laserDuration;
    // Whichever comes first: with a laserDuration of 2, a laser that is finished after 1.2 seconds
    // ends the shot then.
    co_await Until([this, finishTime] { return Time::IsPast(finishTime) || _laser->IsFinished(); });
    _laser->Deactivate();
}

void LaserGenModule::CleanUp() {
    SeekingModule::CleanUp();
    if (BaseLaser* laser = std::exchange(_laser, {}).Get()) laser->Despawn(true);
}
