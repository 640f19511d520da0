#pragma once

#include "battle/attacks/AttackAgent.h"
#include "engine/scene/LayerTable.h"

class Collider;

/// Strikes everybody within its area, which it turns towards the target.
class ColliderOverlapAttackAgent final : public AttackAgent {
public:
    void SetAttack(ExtendableAttack& attack) override;
    Routine AttackRoutine() override;

    void Fields(FieldVisitor& fields) override;

private:
    /// Of length 1, or zero where there is nobody.
    Vec2 GetDirection() const;

    Ref<Collider> _damageCol;
    LayerMask _hitMask;
    std::vector<Collider*> _colObjects;
};
