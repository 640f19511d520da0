/*
 * Rounds to one decimal before formatting, so 0.25 counts as 0.3; percentages are scaled first.
 */
#include "framework/NumberTexts.h"

#include "records/values/StringUtils.h"

#include <cmath>

namespace GameUtils {

std::string ToDecimalString(double value) { return StringUtils::ToShortestDecimals(std::round(value * 10.0) / 10.0, 1); }
std::string ToPercentString(double value) { return ToDecimalString(value * 100.0) + "%"; }

}
