#pragma once

class IDamageProcessor;
class IEffectable;

/// What a hit does to its target besides the damage.
class IEffectProcessor {
public:
    virtual ~IEffectProcessor() = default;

    /// A target that nothing can be put on is none.
    virtual void ProcessEffect(IEffectable* target, IDamageProcessor& damageProcessor) = 0;
};
