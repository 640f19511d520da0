#pragma once

#include "combat/modules/SeekingModule.h"

class BaseLaser;

/// Burns an enemy with a laser that hangs on its unit. It looks for it around the place where the unit stood at first.
class LaserGenModule : public SeekingModule {
public:
    struct Settings : SeekingModule::Settings {
        /// The longest that one shot lasts.
        float laserDuration = 0.0f;
        /// Only shown: the hits are those of the damage processor.
        int64_t damage = 0;
        EntitySpawn readyVFXSpawn;
        EntitySpawn laserSpawn;

        void Fields(FieldVisitor& fields);
    };

    explicit LaserGenModule(const Settings& settings) : SeekingModule(settings), _settings(settings) {}

    void SetUnit(WorldUnit& unit) override;

protected:
    /// What the laser hangs on.
    virtual SceneObject& GetLaserPoint() const { return GetUnit().GetObject(); }

    Routine MainRoutine() final;
    Routine StrikeRoutine() final;
    void CleanUp() override;

private:
    const Settings& _settings;
    /// One for all shots of an activation.
    EntityRef<BaseLaser> _laser;
};
