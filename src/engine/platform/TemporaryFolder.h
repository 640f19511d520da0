#pragma once

#include <filesystem>

/// A new, empty folder that goes with whoever made it.
class TemporaryFolder {
public:
    TemporaryFolder();
    ~TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::filesystem::path& GetPath() const { return _path; }

private:
    std::filesystem::path _path;
};
