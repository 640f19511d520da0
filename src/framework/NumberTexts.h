#pragma once

#include <string>

namespace GameUtils {

/// With at most one decimal.
std::string ToDecimalString(double value);
/// A hundred times the value with at most one decimal, and "%".
std::string ToPercentString(double value);

}
