#include "engine/platform/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

#include <cerrno>
#include <cstddef>
#include <cstdio>
#include <stdexcept>
#include <system_error>

/// On a network disk without locks this keeps at least the programs of the same machine apart: of two sockets with one name
/// the second fails, and the name ends with its program. Gives the socket, or -1 when somebody has the name.
static int TakeName(int file) {
    struct stat identity{};
    fstat(file, &identity);
    sockaddr_un address{};
    address.sun_family = AF_UNIX;
    // It begins with a zero: there is no file of this name.
    const int length = std::snprintf(address.sun_path + 1, sizeof address.sun_path - 1, "barrowlight-%llx-%llx", static_cast<unsigned long long>(identity.st_dev),
                                     static_cast<unsigned long long>(identity.st_ino));
    const int name = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0);
    if (bind(name, reinterpret_cast<const sockaddr*>(&address), static_cast<socklen_t>(offsetof(sockaddr_un, sun_path) + 1 + static_cast<size_t>(length))) == 0) return name;
    close(name);
    return -1;
}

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
    const bool hasNoLocks = reason == ENOLCK || reason == EOPNOTSUPP || reason == ENOSYS || reason == EINVAL;
    if (hasNoLocks && (_name = TakeName(_file)) >= 0) return;
    close(_file);
    if (hasNoLocks || reason == EWOULDBLOCK) throw Taken("the game is already running with the data in " + folder.string());
    throw std::system_error(reason, std::generic_category(), file.string());
}

FolderLock::~FolderLock() {
    if (_name >= 0) close(_name);
    close(_file);
}
