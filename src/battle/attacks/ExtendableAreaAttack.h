#pragma once

#include "battle/attacks/ExtendableAttack.h"
#include "battle/damage/DamageProcessorGeneratorWrapper.h"

#include <memory>

class Collider;
class IDamageProcessor;

/// Strikes everybody within an area that it turns towards its target.
class ExtendableAreaAttack final : public ExtendableAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

private:
    Routine StrikeRoutine() override;

    DamageProcessorGeneratorWrapper _damageProcessorGenerator;
    /// It stays disabled: others would find it.
    Ref<Collider> _damageHitCollider;
    float _damageDelay = 0.1f;

    std::shared_ptr<IDamageProcessor> _damageProcessor;
    LayerMask _hitMask;
    /// Kept for its memory.
    std::vector<Collider*> _hitResultCols;
};
