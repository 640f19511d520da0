/*
 * Gives code one spelling for each tag, as views of string literals that need no allocation and
 * last as long as the program. Tags are plain text, so the compiler catches a misspelt constant
 * but not a text that differs from the one in scenes or data. A changed text has to be changed
 * there as well.
 */
#pragma once

#include <string_view>

/// The tags of scene objects and data.
namespace GameUtils::Tags {
inline constexpr std::string_view Hero = "Hero";
inline constexpr std::string_view DeathTree = "DeathTree";
inline constexpr std::string_view Boss = "Boss";
// The layer of the same name in GameLayers.h is looked up separately: giving an object this tag
// doesn't put it on that layer.
inline constexpr std::string_view Enemy = "Enemy";
inline constexpr std::string_view StaticCanvas = "StaticCanvas";
inline constexpr std::string_view DynamicCanvas = "DynamicCanvas";
inline constexpr std::string_view Any = "Any";
inline constexpr std::string_view Promo = "Promo";
inline constexpr std::string_view Evolution = "Evolution";
inline constexpr std::string_view Ticket = "Ticket";
inline constexpr std::string_view Daily = "Daily";
inline constexpr std::string_view Record = "Record";
inline constexpr std::string_view Dps = "Dps";
inline constexpr std::string_view Equipment = "Equipment";
inline constexpr std::string_view Weapon = "Weapon";
inline constexpr std::string_view Necklace = "Necklace";
inline constexpr std::string_view Ring = "Ring";
inline constexpr std::string_view Skill = "Skill";
inline constexpr std::string_view Pet = "Pet";
inline constexpr std::string_view Fruit = "Fruit";
inline constexpr std::string_view Branch = "Branch";
inline constexpr std::string_view Body = "Body";
inline constexpr std::string_view Root = "Root";
inline constexpr std::string_view Enhancement = "Enhancement";
inline constexpr std::string_view Cadaver = "Cadaver";
inline constexpr std::string_view Soul = "Soul";
}
