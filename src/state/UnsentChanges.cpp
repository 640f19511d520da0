#include "state/UnsentChanges.h"

#include "engine/core/Log.h"
#include "engine/platform/Files.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "records/state/GameState.h"
#include "state/GameStateReplicas.h"
#include "state/GiftRequests.h"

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
        if (packet.GetBytesLeft() == 0) return;
        safe.first = packet.ReadInt();
        safe.second = packet.ReadLong();
    }
    void PutInto(NewModels::VT_GameState& state) const {
        ApplyReplicas(requested, state);
        ApplyReplicas(pending, state);
    }

    Header header;
    ReplicaMap requested;
    ReplicaMap pending;
    UnsentChanges::Progress safe;
};

}

static std::filesystem::path GetFileOfAnyServer(const std::filesystem::path& folder, const std::string& uid) {
    return folder / ("unsent-" + DataPersistenceManager::RequirePathSegment(uid));
}

std::filesystem::path UnsentChanges::GetFile(const std::filesystem::path& folder, const std::string& uid, const std::string& server) {
    return GetFileOfAnyServer(folder, uid).string() + '-' + DataPersistenceManager::RequirePathSegment(server);
}

void UnsentChanges::SetOwner(const std::string& uid, const std::string& server) {
    const std::filesystem::path& folder = DataPersistenceManager::GetPersistentDataFolder();
    const bool isNobody = uid.empty() || folder.empty();
    _fileOfAnyServer = isNobody ? std::filesystem::path() : GetFileOfAnyServer(folder, uid);
    _file = isNobody ? std::filesystem::path() : GetFile(folder, uid, server);
    std::error_code error;
    _isKept = !_file.empty() && std::filesystem::exists(_file, error);
    _kept.clear();
    _safe = {};
}

bool UnsentChanges::Keep(int32_t connectionCount) {
    if (_file.empty()) return false;
    try {
        Packet packet;
        WritePacket(packet, Header{connectionCount, GiftRequests::GetUnsaved()});
        WriteReplicas(packet, GameStateReplicas::GetRequestedReplicas());
        WriteReplicas(packet, GameStateReplicas::GetReplicaAll());
        packet.Write(_safe.first);
        packet.Write(_safe.second);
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

void UnsentChanges::Remove() {
    std::error_code error;
    if (_isKept) std::filesystem::remove(_file, error);
    _isKept = false;
}

static bool HasReached(const NewModels::VT_GameState& state, const NewModels::VT_GameState& other) {
    const auto get = [](const NewModels::VT_GameState& of) { return std::pair(of.hero.level.step, of.hero.level.exp); };
    return get(state) >= get(other) && state.userStats.highestStageStep >= other.userStats.highestStageStep;
}

void UnsentChanges::AdoptFile(const NewModels::VT_GameState& state) {
    if (_isKept || _file.empty() || !std::filesystem::exists(_fileOfAnyServer)) return;
    KeptChanges kept(_fileOfAnyServer);
    NewModels::VT_GameState changed = state;
    kept.PutInto(changed);
    // The server counts each run before it changes anything, and no run sets a player back.
    if (kept.header.connectionCount != state.userStats.connectionCount || !HasReached(changed, state)) return;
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
        // He went on elsewhere, or the server had to go back to an earlier state, which knows nothing of that run.
        if (state.userStats.connectionCount != kept.header.connectionCount) return Remove();
        NewModels::VT_GameState changed = state;
        kept.PutInto(changed);
        // Of another run with the same count, such as one on the machine that the server's store was brought from, or of an earlier
        // moment of this one.
        const Progress reached(state.hero.level.step, state.hero.level.exp);
        if (reached < kept.safe || !HasReached(changed, state)) return Remove();
        for (ReplicaMap* changes : {&kept.requested, &kept.pending}) {
            for (auto& [path, value] : *changes) GameStateReplicas::AddReplica(path, std::move(value));
        }
        state = std::move(changed);
        GiftRequests::SetUnsaved(std::move(kept.header.gifts));
    } catch (const std::exception&) {
        Log::CaughtError("UnsentChanges");
        Remove();
    }
}
