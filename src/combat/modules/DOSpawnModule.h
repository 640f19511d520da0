#pragma once

#include "combat/modules/SeekingModule.h"
#include "combat/objects/DamageObjectInitializationArgs.h"
#include "combat/objects/DoStats.h"

/// Puts a burst of damage objects on the field as soon as an enemy is near.
class DOSpawnModule : public SeekingModule {
public:
    /// None: where its unit is. Self: on the ground below it. Random: somewhere in the area that it scans.
    enum class ESpawnPoint { None, Self, Target, Random, FixedPoint };

    struct Settings : SeekingModule::Settings {
        ESpawnPoint spawnPoint = ESpawnPoint::None;
        Vec3 fixedPoint{0.0f};
        /// Its objects end with its deactivation, and the next burst comes after their lifespan.
        bool manageDoLife = false;
        DoStats doStats;
        EntitySpawn doSpawn;
        EntitySpawn vfxSpawn;

        void Fields(FieldVisitor& fields);
    };

    explicit DOSpawnModule(const Settings& settings);

    void SetUnit(WorldUnit& unit) override;

protected:
    Routine StrikeRoutine() override;
    void CleanUp() override;

    /// One object at each of these places.
    Routine BurstRoutine(std::vector<Vec3> places);
    /// Its own, read anew before each object, and shared with those that have come.
    DoStats& GetDOStats() { return *_args.doStats; }

private:
    Vec3 ChooseSpawnPoint() const;

    const Settings& _settings;
    DamageObjectInitializationArgs _args;
    /// Only those whose life it manages.
    std::vector<EntityRef<WorldGameEntity>> _spawnedDOs;
};
