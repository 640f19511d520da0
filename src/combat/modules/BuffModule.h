#pragma once

#include "combat/modules/UnitModule.h"
#include "progression/stats/EStatModifierOperator.h"

#include <deque>

class UnitStat;

/// Raises a stat of some units for a while, again and again. Whose, subclasses say.
class BuffModule : public UnitModule {
public:
    struct Settings {
        float interval = 0.0f;
        std::string buffStatName;
        EStatModifierOperator buffStatModifierOperator = EStatModifierOperator::None;
        double buffValue = 0.0;
        /// The part of the interval in which the buff is on.
        float buffDuration = 0.0f;
        EntitySpawn casterVfxSpawn;
        EntitySpawn targetVfxSpawn;

        void Fields(FieldVisitor& fields);
    };

    explicit BuffModule(const Settings& settings) : _settings(settings) {}

protected:
    float GetInterval() const override { return _settings.interval; }
    /// Asked anew for each target.
    virtual double GetBuffValue() const { return _settings.buffValue; }
    /// Asked once for each activation.
    virtual float GetBuffDuration() const { return _settings.buffDuration; }
    virtual std::vector<WorldUnit*> ScanTargets() { return {}; }

    Routine MainRoutine() final;
    void CleanUp() override { RemoveBuff(); }

private:
    struct Buff {
        Ref<UnitStat> stat;
        EntityRef<VFX> vfx;
        Subscription targetDespawned;
    };

    void AddBuff(const std::vector<WorldUnit*>& targets);
    void RemoveBuff();
    void Remove(Buff& buff);

    const Settings& _settings;
    EntityRef<VFX> _casterVfx;
    std::deque<Buff> _activeBuffs;
};
