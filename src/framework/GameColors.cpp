/*
 * Reads a colour from text, with transparent black as the starting value.
 */
#include "framework/GameColors.h"

Color GameUtils::Colors::GetColorFromHex(std::string_view hex) {
    Color color{0, 0, 0, 0};
    color.FromFieldText(hex);
    return color;
}
