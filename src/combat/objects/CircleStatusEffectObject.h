#pragma once

#include "combat/objects/CircleDamageObject.h"

class IEffectable;
class StatusEffectGenerator;

/// Carries a status effect for those to whom somebody gives it.
class CircleStatusEffectObject final : public CircleDamageObject {
public:
    void ApplyEffect(IEffectable& target) const;

    void Fields(FieldVisitor& fields) override;

private:
    const StatusEffectGenerator* _statusEffectGenerator = nullptr;
};
