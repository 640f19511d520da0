/*
 * Reads files whole, and replaces them so that a reader finds either the old or the new contents.
 * New bytes are synced to the disk first, then renamed over the target, and at last the folder is
 * synced. Renaming first could leave the name with incomplete contents after a crash.
 */
#include "engine/platform/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <array>
#include <cerrno>
#include <cstdio>
#include <fstream>
#include <system_error>

namespace Files {

std::string Read(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::system_error(errno, std::generic_category(), path.string());
    std::string bytes;
    // In blocks: byte by byte, a font takes so long that one feels it.
    std::array<char, 65536> block;
    while (const std::streamsize count = file.rdbuf()->sgetn(block.data(), block.size())) bytes.append(block.data(), static_cast<size_t>(count));
    return bytes;
}

void SyncFolder(const std::filesystem::path& folder) {
    const int opened = open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // A folder that can't be opened or synced is passed over without an error.
    if (opened < 0) return;
    fsync(opened);
    close(opened);
}

void Write(const std::filesystem::path& path, std::string_view bytes) {
    std::filesystem::path temporary = path;
    // It lies beside the target, because a rename can't cross file systems.
    temporary += ".tmp";
    std::FILE* file = std::fopen(temporary.c_str(), "wb");
    if (!file) throw std::system_error(errno, std::generic_category(), temporary.string());
    // fflush hands the buffer to the system before fsync can bring it to the disk.
    const bool isWritten = std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size() && std::fflush(file) == 0 && fsync(fileno(file)) == 0;
    const int error = errno;
    if (std::fclose(file) != 0 || !isWritten) {
        std::filesystem::remove(temporary);
        throw std::system_error(isWritten ? errno : error, std::generic_category(), temporary.string());
    }
    std::filesystem::rename(temporary, path);
    SyncFolder(path.parent_path());
}

void Replace(const std::filesystem::path& path, const std::filesystem::path& other) {
    const int opened = open(other.c_str(), O_RDWR | O_CLOEXEC);
    const bool isSafe = opened >= 0 && fsync(opened) == 0;
    // Kept at once, since close may change errno.
    const int error = errno;
    if (opened >= 0) close(opened);
    if (!isSafe) throw std::system_error(error, std::generic_category(), other.string());
    std::filesystem::rename(other, path);
    SyncFolder(path.parent_path());
}

}
