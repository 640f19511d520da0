#pragma once

#include "combat/effects/MovementEffect.h"
#include "engine/scene/LayerTable.h"

class EntitySpawn;
class IDamageProcessor;
class KnockbackEffectGenerator;
class SceneObject;

/// Pushes its target away from the caster.
class KnockbackEffect final : public MovementEffect {
public:
    static constexpr int ID = 5;
    static constexpr float SPEED = 8.0f;

    struct Settings : StatusEffect::Settings {
        Settings() { duration = 0.2f; }
    };

    /// Strikes and pushes away everybody around a point. The processor may be none.
    static void DoKnockback(float knockbackRadius, LayerMask targetMask, const EntitySpawn& vfxSpawn, const SceneObject& knockbackPoint,
                            IDamageProcessor* damageProcessor, const KnockbackEffectGenerator& knockbackGenerator, EntityRef<WorldUnit> caster);

    explicit KnockbackEffect(const Settings& settings) : MovementEffect(settings) {}

    int GetEffectId() const override { return ID; }
    int GetAgentOrder() const override { return 4; }
    void SetTarget(IEffectable& target) override;
    void SetMoveVector(Vec2 direction) { _moveVector = Vec3(Normalized(direction) * SPEED, 0.0f); }

    bool IsOverride(const IStatusEffect&) const override { return true; }
    /// False while another push or a rush moves the unit.
    bool Apply() override;
    void Move() override;

private:
    static constexpr int HIGHEST_ORDER = 3;

    Vec3 _moveVector{0.0f};
};
