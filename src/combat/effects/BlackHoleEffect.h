/*
 * Pulls its target at a set speed toward points picked at random around a hole. Speed and spread
 * come from the settings, but the hole's place has to be given through SetHolePoint, or the pull
 * goes to the origin.
 */
#pragma once

#include "combat/effects/MovementEffect.h"

/// Draws its target to a point, around which everybody swarms.
class BlackHoleEffect final : public MovementEffect {
public:
    static constexpr int ID = 11;

    struct Settings : StatusEffect::Settings {
        float spd = 0.0f;
        float holeOffset = 0.0f;

        void Fields(FieldVisitor& fields) {
            // This function hides the base's one, so the base's fields are visited only through
            // this call.
            StatusEffect::Settings::Fields(fields);
            fields("spd", spd)("holeOffset", holeOffset);
        }
    };

    explicit BlackHoleEffect(const Settings& settings) : MovementEffect(settings), _blackHoleSpeed(settings.spd), _holeOffset(settings.holeOffset) {}

    int GetEffectId() const override { return ID; }
    int GetAgentOrder() const override { return 3; }

    void SetHolePoint(Vec3 point) { _holePoint = point; }

    void Move() override;

private:
    float _blackHoleSpeed;
    float _holeOffset;
    Vec3 _holePoint{0.0f};
};
