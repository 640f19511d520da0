#include "engine/platform/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <stdexcept>
#include <system_error>

FolderLock::FolderLock(const std::filesystem::path& folder) {
    if (std::filesystem::create_directories(folder)) {
        // Whoever can read what is stored there can play as this player. Some disks know no permissions.
        std::error_code ignored;
        std::filesystem::permissions(folder, std::filesystem::perms::owner_all, ignored);
    }
    const std::filesystem::path file = folder / "lock";
    // Programs that this one starts must not inherit the lock.
    _file = open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    if (_file < 0) throw std::system_error(errno, std::generic_category(), file.string());
    if (flock(_file, LOCK_EX | LOCK_NB) == 0) return;
    const int reason = errno;
    close(_file);
    if (reason == EWOULDBLOCK) throw Taken("the game is already running with the data in " + folder.string());
    throw std::system_error(reason, std::generic_category(), file.string());
}

FolderLock::~FolderLock() { close(_file); }
