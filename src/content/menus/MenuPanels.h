#pragma once

#include <cstdint>

// The places of the home menus on the screen over the battle, and of the pages in each. Whoever leads the player to one
// and the menus themselves agree on these numbers.

namespace HomeMenu {
inline constexpr int32_t Character = 0;
inline constexpr int32_t DeathTree = 1;
inline constexpr int32_t Pet = 2;
inline constexpr int32_t Chest = 3;
inline constexpr int32_t World = 5;
}

namespace CharacterPanel {
inline constexpr int32_t Enhancement = 0;
inline constexpr int32_t Cadaver = 0;
inline constexpr int32_t Stat = 1;
inline constexpr int32_t Equipment = 2;
inline constexpr int32_t Skill = 3;
inline constexpr int32_t Promo = 4;
}

namespace DeathTreePanel {
inline constexpr int32_t Enhancement = 0;
inline constexpr int32_t Soul = 0;
inline constexpr int32_t Stat = 1;
inline constexpr int32_t Fruit = 2;
inline constexpr int32_t Promo = 3;
inline constexpr int32_t Collection = 4;
}

namespace PetPanel {
inline constexpr int32_t Pet = 0;
}

namespace ChestPanel {
inline constexpr int32_t Equipment = 0;
}

namespace WorldPanel {
inline constexpr int32_t Cost = 0;
inline constexpr int32_t Daily = 2;
inline constexpr int32_t Unlimited = 3;
}
