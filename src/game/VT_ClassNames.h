/*
 * Extends the inherited class names with compile-time text that serves as registry keys, as entity
 * class names and for comparison with className in data. The text is what counts at run time: a
 * changed value no longer matches data that still holds the old one.
 */
#pragma once

#include "framework/ClassNames.h"

/// With the names that only this game's data uses.
struct VT_ClassNames : ClassNames {
    static constexpr std::string_view VT_Game = "VT_Game";
    static constexpr std::string_view VT_BossGame = "VT_BossGame";
    static constexpr std::string_view VT_User = "VT_User";
    static constexpr std::string_view VT_Player = "VT_Player";
    static constexpr std::string_view VT_PlayerWorld = "VT_PlayerWorld";
    static constexpr std::string_view VT_Hero = "VT_Hero";
    static constexpr std::string_view DeathTree = "DeathTree";
    static constexpr std::string_view Fruit = "Fruit";
    static constexpr std::string_view Soul = "Soul";
    static constexpr std::string_view PetSpawnExp = "PetSpawnExp";
    static constexpr std::string_view Cadaver = "Cadaver";
    // Also decides in the ability check that the tree's stats are searched and not the hero's.
    static constexpr std::string_view DeathTreeStatAbility = "DeathTreeStatAbility";
    static constexpr std::string_view DeathTreeExpReward = "DeathTreeExpReward";
};
