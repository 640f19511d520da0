#pragma once

#include <filesystem>
#include <string>
#include <string_view>

/// Whole files at once. What fails throws std::system_error.
namespace Files {

std::string Read(const std::filesystem::path& path);
/// Replaces the file in one step: a program or a machine that stops meanwhile leaves the old one whole. Afterwards the new
/// one is safe.
void Write(const std::filesystem::path& path, std::string_view bytes);
/// The same with what is in another file already, which goes. Nothing of it is read.
void Replace(const std::filesystem::path& path, const std::filesystem::path& other);
/// Until then a machine that stops may find a removed file there again, or a new one missing. Not every system can do it.
void SyncFolder(const std::filesystem::path& folder);

}
