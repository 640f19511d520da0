#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

namespace NewModels {
struct VT_GameState;
}

/// A file with the changes that the server may not have yet, so that they outlive the program. Each account has its
/// own. Nothing in it may be older than what the server has: while there is one, it is written before each upload.
class UnsentChanges {
public:
    /// Chooses the account; an empty uid is nobody's, and keeps nothing.
    void SetUid(const std::string& uid);

    bool IsKept() const { return _isKept; }
    /// Writes whatever waits or isn't acknowledged. The count is that of this run.
    void Keep(int32_t connectionCount);
    void Remove();

    /// Puts the changes of an earlier run into the state that the server has, and among those that wait to be sent.
    /// They are void when the player has gone on elsewhere since.
    void PutInto(NewModels::VT_GameState& state);

private:
    std::filesystem::path _file;
    bool _isKept = false;
};
