#pragma once

#include <array>

/// The dialogs that code opens by a tag. The content check looks for a preset for each.
namespace AlertTags {

inline constexpr const char* Maintenance = "Maintenance";
inline constexpr const char* Update = "Update";
inline constexpr const char* NetworkConnection = "NetworkConnection";
/// What else keeps the player out, in its own words.
inline constexpr const char* StartRefused = "StartRefused";
inline constexpr const char* Banned = "Banned";
inline constexpr const char* DiskFull = "DiskFull";
inline constexpr const char* Quit = "Quit";
inline constexpr const char* StatPointReset = "StatPointReset";
inline constexpr const char* PromoAbilityAlert = "PromoAbilityAlert";
/// By a store that takes no money.
inline constexpr const char* Purchase = "Purchase";

inline constexpr std::array All{Maintenance, Update, NetworkConnection, StartRefused, Banned, DiskFull, Quit, StatPointReset, PromoAbilityAlert, Purchase};

}
