#pragma once

#include "engine/core/Task.h"

#include <filesystem>
#include <string>

struct NetworkSettings;

/// On which server the game is played: on that of the command line, else on that of the settings, else on one that runs
/// inside the program.
namespace ServerChoice {

/// HOST:PORT, from the command line; may be empty.
void Set(std::string server);
/// Where the server inside the program keeps what it knows.
std::filesystem::path GetLocalFolder();
/// Before the first connection. Fails for an address that nobody can find.
Task<> ApplyAsync(const NetworkSettings& settings);

}
