#pragma once

#include "battle/damage/EDamageType.h"
#include "battle/damage/IDamageProcessor.h"
#include "engine/core/Ref.h"

#include <memory>
#include <stdexcept>

class IUnitStats;

/// The one way of every hit: immunity, critical hit, armour, multipliers, reduction, at least 1, effects. Subclasses
/// say of which kind the damage is, and where its numbers come from.
class DamageProcessor : public IDamageProcessor, public std::enable_shared_from_this<DamageProcessor> {
public:
    explicit DamageProcessor(WorldUnit& dealer);

    WorldUnit* GetDealer() const override { return _dealer.Get(); }
    int32_t GetDealerInstanceId() const override { return _dealerInstanceId; }
    int64_t GetDamage() const override { return _damage; }
    void SetDamage(int64_t damage) override { _damage = damage; }
    int64_t GetFinalDamage() const override { return _finalDamage; }
    IEffectProcessor* GetEffectProcessor() const override { return _effectProcessor.get(); }
    void SetEffectProcessor(std::shared_ptr<IEffectProcessor> effectProcessor) override { _effectProcessor = std::move(effectProcessor); }

    std::unique_ptr<IDamageProcessor> Clone(bool includeEffectProcessor) const override;
    void ProcessDamage(IDamageable& target) override;

    virtual EDamageType GetDamageType() const = 0;

protected:
    DamageProcessor(const DamageProcessor&) = default;

    virtual std::unique_ptr<DamageProcessor> Copy() const = 0;
    virtual bool HasCritical() const { return false; }
    virtual double GetTotalDamageMultiplier(const IDamageable& target) const { return 1.0; }
    /// It isn't empty.
    virtual void Hit(IDamageable& target);

    /// The dealer's stats; none once this life of it is over. Throws when it has others: its data names a wrong kind.
    template <class Stats>
    Stats* FindDealerStats() const {
        IUnitStats* stats = GetDealerStats();
        if (!stats) return nullptr;
        if (auto* fitting = dynamic_cast<Stats*>(stats)) return fitting;
        throw std::logic_error("DamageProcessor :: its dealer is of another kind");
    }

    /// What the last hit took.
    int64_t _finalDamage = 0;
    int64_t _armorPenetration = 0;
    float _criticalRate = 0.0f;
    double _criticalMultiplier = 1.5;

private:
    IUnitStats* GetDealerStats() const;

    Ref<WorldUnit> _dealer;
    int32_t _dealerInstanceId;
    int64_t _damage = 0;
    std::shared_ptr<IEffectProcessor> _effectProcessor;
};
