#pragma once

#include "battle/attacks/BaseAttack.h"

/// Looks like an attack and hurts nobody.
class ShieldAttack final : public BaseAttack {
public:
    void Fields(FieldVisitor& fields) override;

private:
    Routine AttackRoutine() override;

    float _launchDelay = 0.1f;
};
