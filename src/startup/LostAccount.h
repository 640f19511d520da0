#pragma once

#include <filesystem>
#include <string>

/// Whoever has lost his account but not his game, such as by moving to another machine, gets a new key for the one game that
/// the server inside the program keeps. Where there are several, nobody knows which is his. No server may run meanwhile.
///
/// So does who had played on the other machine before he took the server's folder there. His account of that time stays
/// among the others.
void RestoreLostAccount(const std::filesystem::path& folder, const std::filesystem::path& serverFolder);
/// Once the server inside the program keeps his game: should it be gone later, the store is another one.
void RememberLocalPlayer(const std::filesystem::path& folder, const std::string& uid);
