/*
 * Declares a rush that its owner steers from outside: give it a point, poll IsArrived, then give
 * it the next. The point is the origin until SetTargetPoint is called.
 */
#pragma once

#include "combat/effects/MovementEffect.h"

/// Rushes its target to a point, and on to the next one that it is given.
class RushEffect final : public MovementEffect {
public:
    static constexpr int ID = 12;

    struct Settings : StatusEffect::Settings {
        float rushSpeed = 0.0f;

        // Hides the base's Fields instead of overriding it, so it has to call that one or the
        // duration would be left out.
        void Fields(FieldVisitor& fields) {
            StatusEffect::Settings::Fields(fields);
            fields("rushSpeed", rushSpeed);
        }
    };

    explicit RushEffect(const Settings& settings) : MovementEffect(settings), _rushSpeed(settings.rushSpeed) {}

    int GetEffectId() const override { return ID; }
    // Above the 4 of a knockback, which refuses to start while an order this high is present.
    int GetAgentOrder() const override { return 5; }

    void SetTargetPoint(Vec3 point);
    bool IsArrived() const { return _isArrived; }

    bool Apply() override;
    void Move() override;

private:
    static constexpr float ARRIVAL_DISTANCE = 0.5f;

    bool IsNear() const;

    float _rushSpeed;
    Vec3 _targetPoint{0.0f};
    bool _isArrived = false;
};
