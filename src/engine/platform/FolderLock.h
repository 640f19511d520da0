#pragma once

#include <filesystem>

/// Keeps a folder for one program: two that write the same saves would spoil them. The lock ends with its program,
/// however that ends.
class FolderLock {
public:
    /// Makes the folder where there is none. Throws when a running game has it, or when it can't be written.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int _file;
};
