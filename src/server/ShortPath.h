#pragma once

#include <filesystem>
#include <string>

/// By which SQLite finds the file. It takes no more than 512 bytes, and those are only 170 Korean letters: a file with a longer
/// path is reached through its folder, which stays open until the program ends.
std::string GetShortPath(const std::filesystem::path& file);
