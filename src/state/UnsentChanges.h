#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <utility>
#include <vector>

namespace NewModels {
struct VT_GameState;
}

/// A file with the changes that the server may not have yet, so that they outlive the program. Each account has its own
/// for each server: elsewhere the player has another game. Nothing in it may be older than what the server has: while
/// there is one, it is written before each upload.
class UnsentChanges {
public:
    /// The hero's level and experience.
    using Progress = std::pair<int32_t, int64_t>;

    static std::filesystem::path GetFile(const std::filesystem::path& folder, const std::string& uid, const std::string& server);

    /// Chooses the account, and the server by its ServerAddress::GetFileName; an empty uid is nobody's, and keeps nothing.
    void SetOwner(const std::string& uid, const std::string& server);

    /// So far the hero was in a state that the server has confirmed. What is kept goes on from there, and doesn't fit an earlier one,
    /// such as that of a backup.
    void SetSafe(const Progress& progress) { _safe = progress; }
    bool IsKept() const { return _isKept; }
    /// Writes whatever waits or isn't acknowledged. The count is that of this run. False when there is no room for it.
    bool Keep(int32_t connectionCount);
    /// Before an upload, when something is kept: what can't be renewed goes, since the server will have more.
    void Renew(int32_t connectionCount);
    void Remove();

    /// Puts the changes of an earlier run into the state that the server has, and among those that wait to be sent.
    /// They are void when that state isn't of the same run, or is earlier than what they go on from.
    void PutInto(NewModels::VT_GameState& state);

private:
    /// Earlier versions didn't say to which server a file belongs. It is left alone until the player is on the right one.
    void AdoptFile(const NewModels::VT_GameState& state);

    std::filesystem::path _file;
    std::filesystem::path _fileOfAnyServer;
    bool _isKept = false;
    Progress _safe;
    /// What this run has written last.
    std::vector<uint8_t> _kept;
};
