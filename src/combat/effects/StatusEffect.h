#pragma once

#include "battle/effects/IStatusEffect.h"
#include "engine/core/Fields.h"

#include <limits>

struct StatusEffectData;

/// What all effects that last share: their time, who sent them, and whom they are on. Each is made for one target and
/// serves once.
class StatusEffect : public IStatusEffect {
public:
    /// What its data says. Subclasses that want more have Settings of their own.
    struct Settings {
        float duration = 0.0f;

        void Fields(FieldVisitor& fields) { fields("duration", duration); }
    };

    explicit StatusEffect(const Settings& settings) : _duration(settings.duration) {}

    float GetDuration() const { return _duration; }
    void SetDuration(float duration) override { _duration = duration; }
    void SetCaster(EntityRef<WorldUnit> caster) override { _caster = caster; }
    void SetTarget(IEffectable& target) override { _target = &target; }

    /// Whether it lasts longer than what is left of the other one.
    bool IsOverride(const IStatusEffect& held) const override;
    void Tick() override {}
    /// Also one that never began.
    bool IsExpired() const override;

    const StatusEffectData* GetStatusEffectPreset() const;
    const Picture* GetStatusEffectIcon() const override;

protected:
    /// Its time runs from now on.
    void UpdateTimer();

    /// None once that life of it is over.
    WorldUnit* GetCaster() const;
    IEffectable& GetTarget() const { return *_target; }
    WorldUnit& GetTargetUnit() const;

private:
    float _duration;
    double _finishTime = -std::numeric_limits<double>::infinity();
    EntityRef<WorldUnit> _caster;
    /// It holds this effect, so it is there whenever the effect works.
    IEffectable* _target = nullptr;
};
