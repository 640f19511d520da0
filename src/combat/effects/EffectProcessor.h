#pragma once

#include "battle/effects/IEffectProcessor.h"
#include "engine/core/Fields.h"

#include <vector>

class EffectGenerator;

/// Does to whoever is hit what happens at once, each with its own chance. Nobody is immune to it.
class EffectProcessor final : public IEffectProcessor {
public:
    bool IsValid() const { return !_effectGenerators.empty(); }

    void ProcessEffect(IEffectable* target, IDamageProcessor& damageProcessor) override;

    void Fields(FieldVisitor& fields) { fields("effectGenerators", _effectGenerators); }

private:
    std::vector<const EffectGenerator*> _effectGenerators;
};
