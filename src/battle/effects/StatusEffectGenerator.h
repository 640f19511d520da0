#pragma once

#include "battle/effects/EEffectStatus.h"
#include "battle/effects/EffectChance.h"
#include "engine/assets/Asset.h"

#include <memory>

class IStatusEffect;

/// Base of the data that status effects are made from, one for each target.
class StatusEffectGenerator : public Asset {
public:
    virtual EEffectStatus GetEffectStatus() const = 0;
    virtual std::shared_ptr<IStatusEffect> GenerateStatusEffect() const = 0;

    /// Rolls the dice.
    bool IsTriggered() const { return _chance.IsTriggered(); }

    void Fields(FieldVisitor& fields) override { _chance.Fields(fields); }

private:
    EffectChance _chance;
};
