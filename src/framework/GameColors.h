/*
 * Keeps shared colours mostly as hex texts, which can go straight into text or be turned into a
 * Color by GetColorFromHex.
 */
#pragma once

#include "engine/core/Math.h"

#include <array>
#include <string_view>

/// The colours that texts and flashes share.
namespace GameUtils::Colors {
inline constexpr std::string_view WhiteColorHex = "#FFFFFF";
inline constexpr std::string_view DeactivatedGrayColorHex = "#C7C7C7";
inline constexpr std::string_view NextValueGreenColorHex = "#92ed39";
inline constexpr std::string_view BuyBrownColorHex = "#391a00";
inline constexpr std::string_view BuyBlueColorHex = "#032647";
inline constexpr std::string_view CurrencyShortageRedColorHex = "#FF3434";
// Valid indices are 0 to 5. The order carries the meaning, so inserting a colour shifts all those
// after it.
inline constexpr std::array<std::string_view, 6> GradeColorsHex = {"#FFFFFF", "#0ae319", "#156dff", "#7523dc", "#ffcc00", "#ff0000"};
inline constexpr std::string_view RedFlashColorHex = "#FF4C4C";
// The same colour as RedFlashColorHex, fully opaque and ready without parsing; change the two
// together.
inline constexpr Color RedFlashColor{0xFF, 0x4C, 0x4C, 0xFF};

/// Transparent black for a text that is no colour.
Color GetColorFromHex(std::string_view hex);
}
