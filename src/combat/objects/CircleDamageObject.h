/*
 * Gives DamageObject a circle as its shape, with a radius from the data.
 */
#pragma once

#include "combat/objects/DamageObject.h"

/// Hurts all around it.
class CircleDamageObject : public DamageObject {
public:
    void Fields(FieldVisitor& fields) override;

protected:
    void GetOverlapAll(std::vector<Collider*>& found) override;

private:
    // Before the damage scale is applied.
    float _damageRadius = 0.0f;
};
