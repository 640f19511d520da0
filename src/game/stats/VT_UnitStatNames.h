/*
 * Holds the names under which this game's stats are registered, on top of the common ones that it
 * inherits, so that one type serves for both kinds. DeathTreeStats and VT_HeroStats pass them to
 * AddStat. Each text is also the field name that their Fields methods use, so changing one here
 * alone would part the two.
 */
#pragma once

#include "progression/stats/UnitStatNames.h"

/// With the stats that only this game has: those of cadavers, soul and fruits.
struct VT_UnitStatNames : UnitStatNames {
    // Views of string literals, which last as long as the program, so they can be kept without a
    // copy.
    static constexpr std::string_view FruitAttackDamage = "FruitAttackDamage";
    static constexpr std::string_view InitialCadaver = "InitialCadaver";
    static constexpr std::string_view MaxCadaver = "MaxCadaver";
    static constexpr std::string_view CadaverSummonRate = "CadaverSummonRate";
    static constexpr std::string_view CadaverSummonCount = "CadaverSummonCount";
    static constexpr std::string_view CadaverLifeSpan = "CadaverLifeSpan";
    static constexpr std::string_view FruitDamageMultiplier = "FruitDamageMultiplier";
    static constexpr std::string_view FruitHealthRegenMultiplier = "FruitHealthRegenMultiplier";
    static constexpr std::string_view FruitBuffMultiplier = "FruitBuffMultiplier";
    static constexpr std::string_view FruitCadaverSummonCountMultiplier = "FruitCadaverSummonCountMultiplier";
    static constexpr std::string_view FruitSoulRegenMultiplier = "FruitSoulRegenMultiplier";
    static constexpr std::string_view InitialSoul = "InitialSoul";
    static constexpr std::string_view MaxSoul = "MaxSoul";
    static constexpr std::string_view SoulRegen = "SoulRegen";
    static constexpr std::string_view SoulAbsorptionRate = "SoulAbsorptionRate";
    static constexpr std::string_view FinalMaxSoul = "FinalMaxSoul";
    static constexpr std::string_view FinalFruitAttackDamage = "FinalFruitAttackDamage";
};
