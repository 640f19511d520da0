/*
 * Adds the cadaver stats to those of a hero, once for lookup by name and once for data, so a new
 * stat needs an entry in both methods.
 */
#include "game/stats/VT_HeroStats.h"

#include "game/stats/VT_UnitStatNames.h"

void VT_HeroStats::AddStats() {
    HeroStats::AddStats();
    // These five are registered with neither a percentage nor an event.
    AddStat(VT_UnitStatNames::InitialCadaver, &InitialCadaver);
    AddStat(VT_UnitStatNames::MaxCadaver, &MaxCadaver);
    AddStat(VT_UnitStatNames::CadaverSummonRate, &CadaverSummonRate);
    AddStat(VT_UnitStatNames::CadaverSummonCount, &CadaverSummonCount);
    AddStat(VT_UnitStatNames::CadaverLifeSpan, &CadaverLifeSpan);
}

void VT_HeroStats::Fields(FieldVisitor& fields) {
    HeroStats::Fields(fields);
    fields("InitialCadaver", InitialCadaver)("MaxCadaver", MaxCadaver)("CadaverSummonRate", CadaverSummonRate);
    fields("CadaverSummonCount", CadaverSummonCount)("CadaverLifeSpan", CadaverLifeSpan);
}
