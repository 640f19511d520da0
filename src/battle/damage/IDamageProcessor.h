#pragma once

#include <cstdint>
#include <memory>

class IDamageable;
class IEffectProcessor;
class WorldUnit;

/// Computes and applies every hit of one dealer. Its owner refreshes it before use, and what the owner sent shares it.
class IDamageProcessor {
public:
    static constexpr int64_t MIN_DAMAGE = 1;

    virtual ~IDamageProcessor() = default;

    /// None once it has gone.
    virtual WorldUnit* GetDealer() const = 0;
    /// The dealer's instance id when this was made: by now the unit may be somebody else.
    virtual int32_t GetDealerInstanceId() const = 0;

    /// Before armour and multipliers.
    virtual int64_t GetDamage() const = 0;
    virtual void SetDamage(int64_t damage) = 0;
    /// What the last hit took.
    virtual int64_t GetFinalDamage() const = 0;

    /// What a hit does besides; may be none.
    virtual IEffectProcessor* GetEffectProcessor() const = 0;
    virtual void SetEffectProcessor(std::shared_ptr<IEffectProcessor> effectProcessor) = 0;

    /// With values of its own.
    virtual std::unique_ptr<IDamageProcessor> Clone(bool includeEffectProcessor) const = 0;

    /// From the dealer's stats as they are now.
    virtual void UpdateValues() = 0;
    virtual void ProcessDamage(IDamageable& target) = 0;
};
