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

}

void UnsentChanges::SetUid(const std::string& uid) {
    const std::filesystem::path& folder = DataPersistenceManager::GetPersistentDataFolder();
    _file = uid.empty() || folder.empty() ? std::filesystem::path() : folder / ("unsent-" + DataPersistenceManager::RequirePathSegment(uid));
    std::error_code error;
    _isKept = !_file.empty() && std::filesystem::exists(_file, error);
}

void UnsentChanges::Keep(int32_t connectionCount) {
    if (_file.empty()) return;
    try {
        Packet packet;
        WritePacket(packet, Header{connectionCount, GiftRequests::GetUnsaved()});
        WriteReplicas(packet, GameStateReplicas::GetRequestedReplicas());
        WriteReplicas(packet, GameStateReplicas::GetReplicaAll());
        const std::vector<uint8_t>& bytes = packet.GetBuffer();
        Files::Write(_file, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
        _isKept = true;
    } catch (const std::exception&) {
        Log::CaughtError("UnsentChanges");
    }
}

void UnsentChanges::Remove() {
    std::error_code error;
    if (_isKept) std::filesystem::remove(_file, error);
    _isKept = false;
}

void UnsentChanges::PutInto(NewModels::VT_GameState& state) {
    if (!_isKept) return;
    try {
        const std::string text = Files::Read(_file);
        Packet packet;
        packet.SetBuffer(std::vector<uint8_t>(text.begin(), text.end()));
        Header header;
        ReadPacket(packet, header);
        if (state.userStats.connectionCount > header.connectionCount) return Remove();
        ReplicaMap requested = ReadReplicas(packet);
        ReplicaMap pending = ReadReplicas(packet);
        NewModels::VT_GameState changed = state;
        for (ReplicaMap* changes : {&requested, &pending}) {
            ApplyReplicas(*changes, changed);
            for (auto& [path, value] : *changes) GameStateReplicas::AddReplica(path, std::move(value));
        }
        state = std::move(changed);
        GiftRequests::SetUnsaved(std::move(header.gifts));
    } catch (const std::exception&) {
        Log::CaughtError("UnsentChanges");
        Remove();
    }
}
