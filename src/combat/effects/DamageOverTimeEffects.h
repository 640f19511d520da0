#pragma once

#include "battle/effects/IDamageDealer.h"
#include "combat/effects/StatusEffect.h"

/// Hurts its target again and again, as a share of the hit that it came with.
class DamageOverTimeEffect : public StatusEffect, public IDamageDealer {
public:
    /// A little less than a second, so that an effect of three seconds hurts three times.
    static constexpr double INTERVAL = 0.99;

    struct Settings : StatusEffect::Settings {
        double damageMultiplier = 1.0;

        void Fields(FieldVisitor& fields) {
            StatusEffect::Settings::Fields(fields);
            fields("damageMultiplier", damageMultiplier);
        }
    };

    explicit DamageOverTimeEffect(const Settings& settings);
    ~DamageOverTimeEffect() override;

    void SetDamageProcessor(std::unique_ptr<IDamageProcessor> damageProcessor) override;

    bool Apply() override;
    void Deapply() override {}
    /// The one that hurts more stays.
    bool IsOverride(const IStatusEffect& held) const override;
    void Tick() override;

private:
    int64_t GetDamage() const;

    double _damageMultiplier;
    double _nextDamageTime = 0.0;
    /// Processors are shared by nature: a hit keeps its own until it is over.
    std::shared_ptr<IDamageProcessor> _damageProcessor;
};

class BurnEffect final : public DamageOverTimeEffect {
public:
    static constexpr int ID = 6;
    using DamageOverTimeEffect::DamageOverTimeEffect;
    int GetEffectId() const override { return ID; }
};

class PoisonEffect final : public DamageOverTimeEffect {
public:
    static constexpr int ID = 7;
    using DamageOverTimeEffect::DamageOverTimeEffect;
    int GetEffectId() const override { return ID; }
};

class BleedEffect final : public DamageOverTimeEffect {
public:
    static constexpr int ID = 8;
    using DamageOverTimeEffect::DamageOverTimeEffect;
    int GetEffectId() const override { return ID; }
};
