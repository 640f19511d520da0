/*
 * Makes a uniquely named folder below the system's temporary path, and removes it with all it
 * holds on destruction.
 */
#include "engine/platform/TemporaryFolder.h"

#include <cstdlib>
#include <system_error>

TemporaryFolder::TemporaryFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "barrowlight-XXXXXX").string();
    // mkdtemp replaces the six X in this buffer by the name it chose, so the path can be taken
    // only afterwards.
    if (!mkdtemp(name.data())) throw std::system_error(errno, std::generic_category(), "TemporaryFolder :: " + name);
    _path = name;
}

TemporaryFolder::~TemporaryFolder() {
    // With an error code, remove_all reports a failure instead of throwing out of a destructor.
    std::error_code ignored;
    std::filesystem::remove_all(_path, ignored);
}
