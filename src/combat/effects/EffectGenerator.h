#pragma once

#include "battle/effects/EffectChance.h"
#include "engine/assets/Asset.h"

#include <memory>
#include <vector>

class IEffect;

/// Base of the data of effects that happen at once, and that nobody holds.
class EffectGenerator : public Asset {
public:
    virtual std::unique_ptr<IEffect> GenerateEffect() const = 0;

    /// Rolls the dice.
    bool IsTriggered() const { return _chance.IsTriggered(); }

    void Fields(FieldVisitor& fields) override { _chance.Fields(fields); }

private:
    EffectChance _chance;
};

/// Several, which come together whatever their chances.
struct EffectGenerators {
    std::vector<const EffectGenerator*> generators;

    std::vector<std::unique_ptr<IEffect>> GenerateAll() const;

    void Fields(FieldVisitor& fields) { fields("generators", generators); }
};
