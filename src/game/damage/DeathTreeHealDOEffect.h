#pragma once

#include "combat/objects/DOEffect.h"

/// The tree draws strength from each hit.
class DeathTreeHealDOEffect final : public HitDOEffect {
public:
    void Apply() override;
    void Fields(FieldVisitor& fields) override;

private:
    double _healMultiplier = 1.0;
};
