/*
 * Lists the six stats of a fruit twice: by address for the stat system, and by field name for
 * reading and copying.
 */
#include "game/fruits/FruitStats.h"

#include "game/stats/VT_UnitStatNames.h"

// No UnitStats::AddStats: a fruit hangs, and can't be hurt.
void FruitStats::AddStats() {
    AddStat(VT_UnitStatNames::PctDamage, &PctDamage);
    AddStat(VT_UnitStatNames::CooldownTime, &CooldownTime);
    AddStat(VT_UnitStatNames::Duration, &Duration);
    AddStat(VT_UnitStatNames::Range, &Range);
    // This and the next are members of UnitStats, added by hand because its own list is skipped.
    AddStat(VT_UnitStatNames::CriticalRate, &CriticalRate);
    AddStat(VT_UnitStatNames::CriticalMultiplier, &CriticalMultiplier);
}

void FruitStats::Fields(FieldVisitor& fields) {
    fields("PctDamage", PctDamage)("CooldownTime", CooldownTime)("Duration", Duration)("Range", Range);
    fields("CriticalRate", CriticalRate)("CriticalMultiplier", CriticalMultiplier);
}
