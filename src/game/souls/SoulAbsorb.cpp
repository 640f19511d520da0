/*
 * Gives soul back at one fixed rate, by two ways. The damage action and the effect ask for the
 * tree on the field, while the projectile effect asks the unit that sent the projectile. Where
 * there is no taker, nothing happens and nothing is reported.
 */
#include "game/souls/SoulAbsorb.h"

#include "battle/tree/IDeathTree.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "combat/projectiles/WorldProjectile.h"

// With 0.1, a tree that can hold 200 gains 20.
static constexpr float AbsorbRate = 0.1f;

static void AbsorbSoul(float share) {
    if (const Ref<IDeathTree> tree = IDeathTree::Get()) tree->AbsorbSoulPct(share);
}

void SoulAbsorbDamageAction::Invoke(IDamageProcessor*, IDamageable*) const { AbsorbSoul(AbsorbRate); }

bool SoulAbsorbEffect::Apply() {
    AbsorbSoul(_absorbRate);
    return true;
}

std::unique_ptr<IEffect> SoulAbsorbEffectGenerator::GenerateEffect() const { return std::make_unique<SoulAbsorbEffect>(AbsorbRate); }

void SoulAbsorbProjectileEffect::Fields(FieldVisitor& fields) {
    ProjectileEffect::Fields(fields);
    fields("absorbTargetDead", _absorbTargetDead)("absorbOnHit", _absorbOnHit);
}

void SoulAbsorbProjectileEffect::OnEnable() {
    _hit = GetProjectile().OnHitEvent.Add([this](IDamageable& target) {
        // With both switches on, a hit that leaves its target alive gives nothing.
        if (_absorbTargetDead ? target.IsDead() : _absorbOnHit) Apply();
    });
}

void SoulAbsorbProjectileEffect::Apply() {
    // The cast also gives null for a unit that can't absorb.
    if (auto* absorb = dynamic_cast<ISoulAbsorb*>(GetProjectile().GetUnit())) absorb->AbsorbSoulPct(AbsorbRate);
}
