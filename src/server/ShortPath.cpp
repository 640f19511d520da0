/*
 * Gives SQLite a path that it can open. Up to 480 bytes it stays as it is; on Linux a longer one
 * becomes /proc/self/fd/N/name, where N is the folder's open descriptor.
 */
#include "server/ShortPath.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sqlite3.h>

#include <cstring>
#include <map>
#include <mutex>

// What SQLite puts behind a name needs room, too.
static constexpr size_t Longest = 480;

/// By itself SQLite would follow the short path to the long one.
static void KeepPathsAsTheyAre() {
    // Static, because SQLite keeps the pointer after the registration. It is a copy of the default
    // one with only the making of full paths replaced.
    static sqlite3_vfs system = *sqlite3_vfs_find(nullptr);
    system.zName = "short-paths";
    system.pNext = nullptr;
    system.xFullPathname = [](sqlite3_vfs*, const char* name, int size, char* full) {
        if (std::strlen(name) >= static_cast<size_t>(size)) return SQLITE_CANTOPEN;
        std::strcpy(full, name);
        return SQLITE_OK;
    };
    sqlite3_vfs_register(&system, 1);
}

std::string GetShortPath(const std::filesystem::path& file) {
#ifdef __linux__
    if (file.string().size() > Longest) {
        static std::mutex mutex;
        static std::map<std::filesystem::path, int> folders;
        const std::lock_guard lock(mutex);
        if (folders.empty()) KeepPathsAsTheyAre();
        const auto [folder, isNew] = folders.try_emplace(file.parent_path(), -1);
        // A folder that couldn't be opened stays at -1: the long path is returned, and the next
        // call tries again.
        if (folder->second < 0) folder->second = open(folder->first.c_str(), O_PATH | O_DIRECTORY | O_CLOEXEC);
        if (folder->second >= 0) return fmt::format("/proc/self/fd/{}/{}", folder->second, file.filename().string());
    }
#endif
    return file.string();
}
