#pragma once

#include <optional>
#include <string_view>
#include <vector>

/// The parts of a version such as "1.10.0": two to four numbers, which compare one after the other. A part that is
/// left out is lower than any that is there. Nothing for other texts.
std::optional<std::vector<int>> ParseAppVersion(std::string_view text);
