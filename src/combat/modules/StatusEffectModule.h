#pragma once

#include "battle/effects/StatusEffectProcessor.h"
#include "combat/modules/UnitModule.h"

/// Puts status effects on every enemy around its unit.
class StatusEffectModule : public UnitModule {
public:
    struct Settings {
        /// Of each effect, whatever its own data says.
        float duration = 0.0f;
        float interval = 0.0f;
        float effectRadius = 0.0f;
        /// None that hurt: there is no damage behind them.
        StatusEffectProcessor statusEffectProcessor;
        EntitySpawn vfxSpawn;

        void Fields(FieldVisitor& fields);
    };

    explicit StatusEffectModule(const Settings& settings) : _settings(settings) {}

protected:
    float GetInterval() const override { return _settings.interval; }
    virtual float GetDuration() const { return _settings.duration; }
    Routine ActRoutine() override;

private:
    const Settings& _settings;
};
