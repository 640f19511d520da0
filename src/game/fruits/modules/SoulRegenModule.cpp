/*
 * Gives soul to the tree on the field and shows an effect, unless the tree is missing or dead.
 */
#include "game/fruits/modules/SoulRegenModule.h"

#include "battle/units/IDamageable.h"

Routine SoulRegenModule::ActRoutine() {
    const Ref<IDeathTree> tree = IDeathTree::Get();
    if (!tree || tree->GetDamageable().IsDead()) co_return;
    tree->AbsorbSoul(GetSoulRegen());
    VFX::Spawn(_settings.vfxSpawn, GetUnitPosition());
}
