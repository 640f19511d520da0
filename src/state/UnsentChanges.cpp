#include "state/UnsentChanges.h"

#include "engine/core/Log.h"
#include "engine/platform/Files.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "records/state/GameState.h"
#include "state/GameStateReplicas.h"
#include "state/GiftRequests.h"

#include <optional>

static bool HasReached(const NewModels::Level& level, const NewModels::Level& other) { return std::pair(level.step, level.exp) >= std::pair(other.step, other.exp); }
static bool HasReached(const NewModels::VT_GameState& state, const NewModels::VT_GameState& other) {
    return HasReached(state.hero.level, other.hero.level) && state.userStats.highestStageStep >= other.userStats.highestStageStep;
}

namespace {

/// What stands before the changes.
struct Header {
    int32_t connectionCount = 0;
    std::vector<GiftRequests::Request> gifts;

    void Fields(FieldVisitor& fields) { fields("connectionCount", connectionCount)("gifts", gifts); }
};

struct KeptChanges {
    explicit KeptChanges(const std::filesystem::path& file) {
        const std::string text = Files::Read(file);
        Packet packet;
        packet.SetBuffer(std::vector<uint8_t>(text.begin(), text.end()));
        ReadPacket(packet, header);
        requested = ReadReplicas(packet);
        pending = ReadReplicas(packet);
        // Earlier versions end here.
        if (packet.GetBytesLeft() > 0) ReadPacket(packet, safe);
    }
    /// The state with them. None when they don't belong to it.
    std::optional<NewModels::VT_GameState> PutInto(const NewModels::VT_GameState& state) const {
        // The server counts each run before it changes anything. Since then he went on elsewhere, or it lost that run or, such as
        // when a backup was put back, the end of it.
        if (state.userStats.connectionCount != header.connectionCount || !HasReached(state.hero.level, safe)) return std::nullopt;
        NewModels::VT_GameState changed = state;
        ApplyReplicas(requested, changed);
        ApplyReplicas(pending, changed);
        // No run sets a player back. The count may be that of another one, such as on the machine that the server's store was
        // brought from.
        if (!HasReached(changed, state)) return std::nullopt;
        return changed;
    }

    Header header;
    ReplicaMap requested;
    ReplicaMap pending;
    /// How far the hero was when the server last had everything. They go on from there.
    NewModels::Level safe;
};

}

void UnsentChanges::SetOwner(const std::string& uid, const std::string& server) {
    const std::filesystem::path& folder = DataPersistenceManager::GetPersistentDataFolder();
    _fileOfAnyServer.clear();
    _file.clear();
    if (!uid.empty() && !folder.empty()) {
        _fileOfAnyServer = folder / ("unsent-" + DataPersistenceManager::RequirePathSegment(uid));
        _file = _fileOfAnyServer.string() + '-' + DataPersistenceManager::RequirePathSegment(server);
    }
    std::error_code error;
    _isKept = !_file.empty() && std::filesystem::exists(_file, error);
    _kept.clear();
    _uploaded = _safe = {};
}

bool UnsentChanges::Keep(int32_t connectionCount) {
    if (_file.empty()) return false;
    try {
        Packet packet;
        WritePacket(packet, Header{connectionCount, GiftRequests::GetUnsaved()});
        WriteReplicas(packet, GameStateReplicas::GetRequestedReplicas());
        WriteReplicas(packet, GameStateReplicas::GetReplicaAll());
        WritePacket(packet, _safe);
        const std::vector<uint8_t>& bytes = packet.GetBuffer();
        // Nothing new, and not worth a write to disk.
        if (_isKept && bytes == _kept) return true;
        Files::Write(_file, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
        _isKept = true;
        _kept = bytes;
        return true;
    } catch (const std::exception&) {
        Log::CaughtError("UnsentChanges");
        return false;
    }
}

void UnsentChanges::Renew(int32_t connectionCount) {
    if (!Keep(connectionCount)) Remove();
}

void UnsentChanges::HandleSafe() {
    _safe = _uploaded;
    Remove();
}

void UnsentChanges::Remove() {
    std::error_code error;
    // After a power cut it would be put over what the server has by then.
    if (_isKept && std::filesystem::remove(_file, error)) Files::SyncFolder(_file.parent_path());
    _isKept = false;
}

void UnsentChanges::AdoptFile(const NewModels::VT_GameState& state) {
    if (_isKept || _file.empty() || !std::filesystem::exists(_fileOfAnyServer)) return;
    if (!KeptChanges(_fileOfAnyServer).PutInto(state)) return;
    std::filesystem::rename(_fileOfAnyServer, _file);
    _isKept = true;
}

void UnsentChanges::PutInto(NewModels::VT_GameState& state) {
    try {
        AdoptFile(state);
    } catch (const std::exception&) {
        Log::CaughtError("UnsentChanges");
    }
    if (!_isKept) return;
    try {
        KeptChanges kept(_file);
        std::optional<NewModels::VT_GameState> changed = kept.PutInto(state);
        if (!changed) return Remove();
        for (ReplicaMap* changes : {&kept.requested, &kept.pending}) {
            for (auto& [path, value] : *changes) GameStateReplicas::AddReplica(path, std::move(value));
        }
        state = std::move(*changed);
        GiftRequests::SetUnsaved(std::move(kept.header.gifts));
    } catch (const std::exception&) {
        Log::CaughtError("UnsentChanges");
        Remove();
    }
}
