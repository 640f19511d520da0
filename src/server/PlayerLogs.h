#pragma once

#include <filesystem>

class RequestHandlers;

/// Writes what the clients report about their players into a file, one line each.
void ServePlayerLogs(RequestHandlers& requests, const std::filesystem::path& file);
