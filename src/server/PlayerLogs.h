#pragma once

#include <filesystem>

class RequestHandlers;

/// Writes what the clients report about their players into a file, one line each. A full file becomes the
/// one with `.old` behind its name.
void ServePlayerLogs(RequestHandlers& requests, const std::filesystem::path& file);
