#pragma once

#include <filesystem>
#include <stdexcept>

/// Keeps a folder for one program: two that write the same saves would spoil them. The lock ends with its program,
/// however that ends.
class FolderLock {
public:
    struct Taken : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    /// Makes the folder where there is none. Throws Taken when a running game has it, and std::system_error when it can't be
    /// written.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int _file;
    /// Where the disk knows no locks.
    int _name = -1;
};
