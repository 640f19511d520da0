#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Math.h"

class BaseAttack;

/// Data that does something to an attack.
class AttackAction : public Asset {
public:
    virtual void Invoke(BaseAttack& attack) const = 0;
};

/// Its unit swells for a moment.
class ScaleAttackAction final : public AttackAction {
public:
    void Invoke(BaseAttack& attack) const override;
    void Fields(FieldVisitor& fields) override;

private:
    Vec3 _scale{0.4f};
    float _duration = 0.2f;
};

/// What attacks and projectiles may carry besides; there is no kind of it yet.
class AttackExtensionSo : public Asset {};
class ProjectileExtensionSo : public Asset {};
