/*
 * Heals the caster by a share of its maximum health at timed intervals, showing an effect at a
 * point of its graphic each time.
 */
#include "combat/skills/actions/HealSkillAction.h"

#include "battle/effects/VFX.h"
#include "battle/units/IDamageable.h"
#include "battle/units/WorldUnit.h"
#include "combat/skills/actions/UnitPoints.h"

void HealSkillAction::Settings::Fields(FieldVisitor& fields) {
    fields("animDelay", animDelay)("healInterval", healInterval)("healCount", healCount)("healAmountToMaxHealth", healAmountToMaxHealth);
    fields("healPointChildIndex", healPointChildIndex)("healVFXSpawn", healVFXSpawn);
}

Routine HealSkillAction::MainRoutine() {
    SetSkillLoop(true);
    for (int32_t i = 0; i < _settings.healCount; ++i) {
        if (i > 0) co_await Seconds(_settings.healInterval);
        // This delay comes before every heal: with animDelay 0.5, healInterval 2 and healCount 3
        // they fall at about 0.5, 3 and 5.5 seconds.
        co_await Seconds(_settings.animDelay);
        if (IDamageable* health = GetUnit().GetDamageable()) health->Heal(ToInt64(static_cast<double>(health->GetMaxHealth()) * _settings.healAmountToMaxHealth), true);
        VFX::SpawnAsync(_settings.healVFXSpawn, GetPointOf(GetUnit(), _settings.healPointChildIndex).GetTransform().GetPosition());
    }
}
