#pragma once

#include "combat/objects/CircleDamageObject.h"

class IEffectable;
class StatusEffectGenerator;

/// Whoever is hit by it also gets its status effect.
class CircleStatusEffectObject final : public CircleDamageObject {
public:
    void ApplyEffect(IEffectable& target);

    void Fields(FieldVisitor& fields) override;

protected:
    void Hit(IDamageable& target) override;

private:
    const StatusEffectGenerator* _statusEffectGenerator = nullptr;
};
