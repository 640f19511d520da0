/*
 * Spawns a burst of objects for each strike. StrikeRoutine chooses all places, then BurstRoutine
 * puts one object at each of them. The objects share the arguments that the constructor and
 * SetUnit fill in, so SetUnit has to come before a strike. If the module manages their life, it
 * also keeps track of them and despawns those left in CleanUp.
 */
#include "combat/modules/DOSpawnModule.h"

#include "battle/game/Game.h"
#include "framework/Chance.h"

void DOSpawnModule::Settings::Fields(FieldVisitor& fields) {
    SeekingModule::Settings::Fields(fields);
    fields("spawnPoint", spawnPoint)("fixedPoint", fixedPoint)("manageDoLife", manageDoLife)("doStats", doStats);
    fields("doSpawn", doSpawn)("vfxSpawn", vfxSpawn);
}

DOSpawnModule::DOSpawnModule(const Settings& settings) : SeekingModule(settings), _settings(settings) {
    // A copy, so that changes made through GetDOStats stay with this module and leave the settings
    // as they are.
    _args.doStats = std::make_shared<DoStats>(settings.doStats);
}

void DOSpawnModule::SetUnit(WorldUnit& unit) {
    SeekingModule::SetUnit(unit);
    _args.unit = unit;
    _args.targetMask = unit.GetEnemyMask();
    _args.damageProcessor = GetDamageProcessor();
}

Vec3 DOSpawnModule::ChooseSpawnPoint() const {
    const Vec3 own = GetUnitPosition();
    // For Self the height is taken off y: a unit at (2, 5, 3) gives (2, 2, 0).
    switch (_settings.spawnPoint) {
    case ESpawnPoint::None: return own;
    // What hangs high is seen above the place where it belongs.
    case ESpawnPoint::Self: return {own.x, own.y - own.z, 0.0f};
    case ESpawnPoint::Target: return GetTracer().GetPosition();
    case ESpawnPoint::Random: return Vec3(GameUtils::GetRandomPointInsideCircle(Vec2(GetScanPoint()), GetScanRadius()), 0.0f);
    case ESpawnPoint::FixedPoint: return _settings.fixedPoint;
    }
    // Reached only by a value outside the enum.
    return own;
}

Routine DOSpawnModule::StrikeRoutine() {
    std::vector<Vec3> places;
    // All places are fixed before the first object comes, so those of a slow burst don't follow a
    // target that moves on.
    for (int32_t i = 0; i < GetDOStats().spawnCount; ++i) places.push_back(ChooseSpawnPoint());
    co_await BurstRoutine(std::move(places));
}

Routine DOSpawnModule::BurstRoutine(std::vector<Vec3> places) {
    VFX::SpawnAsync(_settings.vfxSpawn, GetUnitPosition());
    for (size_t i = 0; i < places.size(); ++i) {
        // No wait before the first: three objects with an interval of 0.5 come at 0, 0.5 and 1
        // second.
        if (const float wait = GetDOStats().spawnInterval; i > 0 && wait > 0.0f) co_await Seconds(wait);
        WorldGameEntity& object = GetUnit().GetGame()->SpawnGameEntity(_settings.doSpawn, places[i], &_args);
        if (_settings.manageDoLife) _spawnedDOs.emplace_back(object);
    }
    if (!_settings.manageDoLife) co_return;
    co_await Seconds(GetDOStats().lifeSpan);
    // Forgets the objects that are gone. Any that still exist stay listed for CleanUp.
    std::erase_if(_spawnedDOs, [](const EntityRef<WorldGameEntity>& object) { return !object; });
}

void DOSpawnModule::CleanUp() {
    SeekingModule::CleanUp();
    // The list is taken out of the member first, so the loop isn't disturbed if the member changes
    // during a despawn.
    for (const EntityRef<WorldGameEntity>& object : std::exchange(_spawnedDOs, {})) {
        if (object) object->Despawn(true);
    }
}
