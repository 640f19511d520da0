#pragma once

#include "server/ServerSettings.h"

#include <string>
#include <vector>

/// Reads the command line of the server program. Throws std::invalid_argument with a text for whoever typed it.
ServerSettings ParseServerArguments(const std::vector<std::string>& arguments);
const char* GetServerHelp();
