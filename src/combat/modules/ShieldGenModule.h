#pragma once

#include "combat/modules/SeekingModule.h"

class ExtendableDamageable;
class Shield;

/// Shields somebody as soon as an enemy is near. Whom, subclasses say.
class ShieldGenModule : public SeekingModule {
public:
    struct Settings : SeekingModule::Settings {
        /// Only shown: the hits are those of the damage processor.
        int64_t baseDamage = 0;
        EntitySpawn shieldSpawn;

        void Fields(FieldVisitor& fields) {
            SeekingModule::Settings::Fields(fields);
            fields("baseDamage", baseDamage)("shieldSpawn", shieldSpawn);
        }
    };

    explicit ShieldGenModule(const Settings& settings) : SeekingModule(settings), _settings(settings) {}

protected:
    /// None: there is no shield.
    virtual ExtendableDamageable* GetShieldTarget() const { return nullptr; }

    Routine StrikeRoutine() final;
    void CleanUp() override;

private:
    void TakeAway();

    const Settings& _settings;
    EntityRef<Shield> _shield;
};
