#pragma once

#include "battle/damage/DamageProcessorGeneratorWrapper.h"
#include "combat/modules/UnitModule.h"

/// Hurts every enemy around its unit.
class DamageModule : public UnitModule {
public:
    struct Settings {
        /// Only shown: the hits are those of the damage processor.
        int64_t damage = 0;
        float interval = 0.0f;
        float damageRadius = 0.0f;
        DamageProcessorGeneratorWrapper damageProcessorGenerator;
        EntitySpawn vfxSpawn;

        void Fields(FieldVisitor& fields);
    };

    explicit DamageModule(const Settings& settings) : _settings(settings) {}

    void SetUnit(WorldUnit& unit) override;

protected:
    float GetInterval() const override { return _settings.interval; }
    Routine ActRoutine() override;

private:
    const Settings& _settings;
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};
