/*
 * Turns a unit by exchanging the mask of its enemies, and puts the old one back at the end. Apply
 * notes whether it switched, and Deapply goes by that note.
 */
#include "combat/effects/StolenEffect.h"

#include "battle/effects/IEffectable.h"
#include "battle/tree/IDeathTree.h"
#include "battle/units/IAttack.h"
#include "battle/units/WorldUnit.h"
#include "framework/GameLayers.h"

static IDamageable* GetTree() {
    const Ref<IDeathTree> tree = IDeathTree::Get();
    return tree ? &tree->GetDamageable() : nullptr;
}

bool StolenEffect::Apply() {
    WorldUnit& unit = GetTargetUnit();
    _oldMask = unit.GetEnemyMask();
    // Only a unit whose mask is exactly EnemyFlag switches. For others the effect still runs its
    // time.
    _hasSwitched = _oldMask == LayerMask(GameUtils::Layers::EnemyFlag);
    if (_hasSwitched) {
        if (IAttack* attack = GetTarget().GetAttack()) attack->SetTarget(GetTree());
        unit.SetEnemyMask(GameUtils::Layers::FriendlyFlag);
    }
    UpdateTimer();
    return true;
}

void StolenEffect::Deapply() {
    IAttack* attack = GetTarget().GetAttack();
    if (_hasSwitched) {
        // The target picked for the other side has to go along with the mask.
        if (attack) attack->SetTarget(nullptr);
        GetTargetUnit().SetEnemyMask(_oldMask);
    } else if (IDamageable* tree = GetTree(); attack && tree) {
        // Enemies go on with what they came for.
        attack->SetTarget(tree);
    }
}
