/*
 * Fits healing into the rhythm of UnitModule. Each round asks the virtual getters anew for the
 * target and the amount, so a subclass can change both without touching the routine.
 */
#pragma once

#include "combat/modules/UnitModule.h"

class IDamageable;

/// Heals somebody. Whom, subclasses say.
class HealModule : public UnitModule {
public:
    struct Settings {
        int64_t healthRegen = 0;
        float interval = 0.0f;
        EntitySpawn vfxSpawn;

        void Fields(FieldVisitor& fields) { fields("healthRegen", healthRegen)("interval", interval)("vfxSpawn", vfxSpawn); }
    };

    explicit HealModule(const Settings& settings) : _settings(settings) {}

protected:
    float GetInterval() const override { return _settings.interval; }
    virtual int64_t GetHealthRegen() const { return _settings.healthRegen; }
    /// None: nothing is healed.
    virtual IDamageable* GetTarget() const { return nullptr; }

    Routine ActRoutine() override;
    void CleanUp() override { End(_healVfx); }

private:
    // A reference, not a copy: the settings must outlive the module.
    const Settings& _settings;
    EntityRef<VFX> _healVfx;
};
