/*
 * Ties each kind of status effect to a generator that reads its settings and makes effects from
 * them. One template does the work. It needs from its Effect a static ID, a Settings type with
 * Fields, and a constructor that takes those settings.
 */
#pragma once

#include "battle/effects/StatusEffectGenerator.h"
#include "combat/effects/BlackHoleEffect.h"
#include "combat/effects/CharmEffect.h"
#include "combat/effects/DamageOverTimeEffects.h"
#include "combat/effects/FearEffect.h"
#include "combat/effects/HoldEffects.h"
#include "combat/effects/KnockbackEffect.h"
#include "combat/effects/RushEffect.h"
#include "combat/effects/SlowEffect.h"
#include "combat/effects/StolenEffect.h"

/// The data of one kind of status effect: its chance, and the settings of each effect that comes of it.
template <class Effect>
class StatusEffectGeneratorT : public StatusEffectGenerator {
public:
    // One bit for each ID: 2 gives 4, and 12 gives 4096. IDs therefore have to differ from each
    // other and be small enough for the shift to fit an int.
    EEffectStatus GetEffectStatus() const override { return static_cast<EEffectStatus>(1 << Effect::ID); }
    std::shared_ptr<IStatusEffect> GenerateStatusEffect() const override { return Generate(); }
    /// For those who lead it further.
    std::shared_ptr<Effect> Generate() const { return std::make_shared<Effect>(_settings); }

    void Fields(FieldVisitor& fields) override {
        StatusEffectGenerator::Fields(fields);
        // Chosen by the static type of the settings, as their Fields isn't virtual. That is why
        // the member is of the effect's own Settings type and not of the base's.
        _settings.Fields(fields);
    }

private:
    // An effect without Settings of its own, such as FearEffect, inherits those of StatusEffect.
    // Those of KnockbackEffect start with a duration of 0.2.
    typename Effect::Settings _settings;
};

// Real classes rather than aliases, so that other headers can declare them ahead, as
// KnockbackEffect.h does.
class SlowEffectGenerator final : public StatusEffectGeneratorT<SlowEffect> {};
class StunEffectGenerator final : public StatusEffectGeneratorT<StunEffect> {};
class FreezeEffectGenerator final : public StatusEffectGeneratorT<FreezeEffect> {};
class StolenEffectGenerator final : public StatusEffectGeneratorT<StolenEffect> {};
class KnockbackEffectGenerator final : public StatusEffectGeneratorT<KnockbackEffect> {};
class BurnEffectGenerator final : public StatusEffectGeneratorT<BurnEffect> {};
class PoisonEffectGenerator final : public StatusEffectGeneratorT<PoisonEffect> {};
class BleedEffectGenerator final : public StatusEffectGeneratorT<BleedEffect> {};
class FearEffectGenerator final : public StatusEffectGeneratorT<FearEffect> {};
class RootEffectGenerator final : public StatusEffectGeneratorT<RootEffect> {};
class BlackHoleEffectGenerator final : public StatusEffectGeneratorT<BlackHoleEffect> {};
class RushEffectGenerator final : public StatusEffectGeneratorT<RushEffect> {};
class CharmEffectGenerator final : public StatusEffectGeneratorT<CharmEffect> {};
