#pragma once

#include "battle/effects/IEffectProcessor.h"
#include "battle/effects/StatusEffectGenerator.h"
#include "battle/entities/EntityRef.h"

#include <optional>
#include <vector>

class WorldUnit;

/// Puts status effects on whoever is hit, each with its own chance.
class StatusEffectProcessor final : public IEffectProcessor {
public:
    StatusEffectProcessor() = default;
    explicit StatusEffectProcessor(const StatusEffectGenerator& only) : _statusEffectGenerators{&only} {}

    bool IsValid() const { return !_statusEffectGenerators.empty(); }

    void ProcessEffect(IEffectable* target, IDamageProcessor& damageProcessor) override;
    /// Without a hit: not for effects that hurt.
    void ProcessEffect(IEffectable* target, EntityRef<WorldUnit> caster, float duration) const;

    void Fields(FieldVisitor& fields) { fields("statusEffectGenerators", _statusEffectGenerators); }

private:
    void Process(IEffectable* target, const EntityRef<WorldUnit>& caster, const IDamageProcessor* damageProcessor, std::optional<float> duration) const;

    std::vector<const StatusEffectGenerator*> _statusEffectGenerators;
};
