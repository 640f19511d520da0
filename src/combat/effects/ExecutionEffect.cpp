/*
 * Kills a target whose health is below a given share, then shows a visual effect and applies
 * further effects. Those are generated together with this one and get their caster and target
 * through it, so SetTarget has to come before Apply.
 */
#include "combat/effects/ExecutionEffect.h"

#include "battle/effects/IEffectable.h"
#include "battle/effects/VFX.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"

ExecutionEffect::ExecutionEffect(double targetHealthRatio, const EffectGenerators& executionEffectGenerators, const EntitySpawn& vfxSpawn)
    : _targetHealthRatio(targetHealthRatio), _executionEffects(executionEffectGenerators.GenerateAll()), _vfxSpawn(vfxSpawn) {}

void ExecutionEffect::SetCaster(EntityRef<WorldUnit> caster) {
    for (const auto& effect : _executionEffects) effect->SetCaster(caster);
}

void ExecutionEffect::SetTarget(IEffectable& target) {
    _target = &target;
    for (const auto& effect : _executionEffects) effect->SetTarget(target);
}

bool ExecutionEffect::Apply() {
    WorldUnit& unit = _target->GetUnit();
    // The hit that brought this effect may already have felled the unit. Then there is nothing to
    // check or kill, but the visual effect and the further effects still follow.
    if (!unit.IsDespawned()) {
        IDamageable* damageable = unit.GetDamageable();
        // Strictly below: at a ratio of 0.25 a unit at 0.25 is spared and one at 0.24 dies. A
        // spared unit gets none of the further effects either.
        if (!damageable || damageable->GetNormalizedHealth() >= float(_targetHealthRatio)) return false;
        damageable->Dead();
    }
    VFX::Spawn(_vfxSpawn, unit.GetTransform().GetPosition());
    for (const auto& effect : _executionEffects) effect->Apply();
    return true;
}

std::unique_ptr<IEffect> ExecutionEffectGenerator::GenerateEffect() const {
    return std::make_unique<ExecutionEffect>(_targetHealthRatio, _executionEffectGenerators, _vfxSpawn);
}

void ExecutionEffectGenerator::Fields(FieldVisitor& fields) {
    EffectGenerator::Fields(fields);
    fields("targetHealthRatio", _targetHealthRatio)("executionEffectGenerators", _executionEffectGenerators)("vfxSpawn", _vfxSpawn);
}
