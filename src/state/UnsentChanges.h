#pragma once

#include "records/state/HeroRecords.h"

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace NewModels {
struct VT_GameState;
}

/// A file with the changes that the server may not have yet, so that they outlive the program. Each account has its own
/// for each server: elsewhere the player has another game. Nothing in it may be older than what the server has: while
/// there is one, it is written before each upload.
class UnsentChanges {
public:
    /// Chooses the account, and the server by its ServerAddress::GetFileName; an empty uid is nobody's, and keeps nothing.
    void SetOwner(const std::string& uid, const std::string& server);

    /// How far the hero is in what goes up now.
    void HandleUpload(const NewModels::Level& level) { _uploaded = level; }
    /// The server has all that went up, so nothing is kept any more. What is kept later goes on from there.
    void HandleSafe();

    bool IsKept() const { return _isKept; }
    /// Writes whatever waits or isn't acknowledged. The count is that of this run. False when there is no room for it.
    bool Keep(int32_t connectionCount);
    /// Before an upload, when something is kept: what can't be renewed goes, since the server will have more.
    void Renew(int32_t connectionCount);

    /// Puts the changes of an earlier run into the state that the server has, and among those that wait to be sent.
    /// They are void when that state isn't of the same run, or is earlier than the one they go on from.
    void PutInto(NewModels::VT_GameState& state);

private:
    /// Earlier versions didn't say to which server a file belongs. It is left alone until the player is on the right one.
    void AdoptFile(const NewModels::VT_GameState& state);
    void Remove();

    std::filesystem::path _file;
    std::filesystem::path _fileOfAnyServer;
    bool _isKept = false;
    NewModels::Level _uploaded;
    NewModels::Level _safe;
    /// What this run has written last.
    std::vector<uint8_t> _kept;
};
