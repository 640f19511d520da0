#pragma once

#include "combat/objects/CircleDamageObject.h"

class IEffectable;
class IStatusEffect;
class StatusEffectGenerator;

/// Carries one status effect for those to whom somebody gives it.
class CircleStatusEffectObject final : public CircleDamageObject {
public:
    using CircleDamageObject::Initialize;
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;

    void ApplyEffect(IEffectable& target) const;

    void Fields(FieldVisitor& fields) override;

private:
    const StatusEffectGenerator* _statusEffectGenerator = nullptr;
    std::shared_ptr<IStatusEffect> _statusEffect;
};
