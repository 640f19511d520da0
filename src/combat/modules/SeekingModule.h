#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/modules/UnitModule.h"
#include "combat/projectiles/TargetTracer.h"
#include "engine/scene/LayerTable.h"

/// Base of the modules that need an enemy to act. They look for one around a fixed place, and stay with it, wherever it
/// goes, until it can't be a target any more.
class SeekingModule : public UnitModule {
public:
    /// Each kind adds its own to these. They are its generator's, which outlives it.
    struct Settings {
        float interval = 0.0f;
        float scanRadius = 0.0f;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;

        void Fields(FieldVisitor& fields) {
            fields("interval", interval)("scanRadius", scanRadius)("damageProcessorGenerator", damageProcessorGenerator);
        }
    };

    void SetUnit(WorldUnit& unit) override;

protected:
    explicit SeekingModule(const Settings& settings) : _settings(settings) {}

    float GetInterval() const override { return _settings.interval; }
    /// Asked for each scan.
    virtual float GetScanRadius() const { return _settings.scanRadius; }
    virtual void ScanTarget();
    /// It has a target, and its damage is up to date.
    virtual Routine StrikeRoutine() = 0;

    Routine ActRoutine() override;
    void CleanUp() override { _tracer.SetTarget(nullptr); }

    /// At first the middle of the field, where the tree stands.
    Vec3 GetScanPoint() const { return _scanPoint; }
    void SetScanPoint(Vec3 scanPoint) { _scanPoint = scanPoint; }
    TargetTracer& GetTracer() { return _tracer; }
    const TargetTracer& GetTracer() const { return _tracer; }
    const std::shared_ptr<IDamageProcessor>& GetDamageProcessor() const { return _damageProcessor; }
    /// Something that moves with its unit.
    WorldGameEntity& SpawnBelow(SceneObject& parent, const EntitySpawn& spawn, const WorldGameEntityInitializationArgs& args) const;

private:
    const Settings& _settings;
    Vec3 _scanPoint{0.0f};
    TargetTracer _tracer;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};
