#pragma once

#include <filesystem>

/// Whoever has lost his account but not his game, such as by moving to another machine, gets a new key for the one game that
/// the server inside the program keeps. Where there are several, nobody knows which is his. No server may run meanwhile.
///
/// So does whoever has an account already, but no game there. It stays his first: another server may know him by it.
void RestoreLostAccount(const std::filesystem::path& folder, const std::filesystem::path& serverFolder);
