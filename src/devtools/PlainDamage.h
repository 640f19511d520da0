/*
 * A damage processor that carries one number from the dealer's stats, or from SetDamage, to the
 * target unchanged, and a generator that makes one for each dealer.
 */
#pragma once

#include "battle/damage/DamageProcessorGenerator.h"
#include "battle/damage/IDamageProcessor.h"
#include "engine/core/Ref.h"

/// Hits for as much as the dealer's attack damage, whatever the target wears: for fields that are looked at, tested or
/// measured by themselves.
class PlainDamage final : public IDamageProcessor {
public:
    explicit PlainDamage(WorldUnit& dealer);

    WorldUnit* GetDealer() const override { return _dealer.Get(); }
    // Copied at construction, so it can still be read when _dealer is empty.
    int32_t GetDealerInstanceId() const override { return _dealerInstanceId; }
    int64_t GetDamage() const override { return _damage; }
    void SetDamage(int64_t damage) override { _damage = damage; }
    int64_t GetFinalDamage() const override { return _damage; }
    IEffectProcessor* GetEffectProcessor() const override { return nullptr; }
    void SetEffectProcessor(std::shared_ptr<IEffectProcessor>) override {}
    // The flag makes no difference: the copy has the same dealer, id and current damage.
    std::unique_ptr<IDamageProcessor> Clone(bool) const override { return std::make_unique<PlainDamage>(*this); }
    void UpdateValues() override;
    void ProcessDamage(IDamageable& target) override;

private:
    Ref<WorldUnit> _dealer;
    int32_t _dealerInstanceId;
    // Stays 0 until UpdateValues or SetDamage is called, so a hit before that deals nothing.
    int64_t _damage = 0;
};

class PlainDamageGenerator final : public DamageProcessorGenerator {
public:
    std::shared_ptr<IDamageProcessor> GenerateDamageProcessor(WorldUnit& dealer) const override { return std::make_shared<PlainDamage>(dealer); }
};
