#include "state/GameStateReplicas.h"

#include "engine/core/Log.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/PatientChanges.h"

#include <fmt/format.h>

#include <unordered_map>

SharedState<Event<const ReplicaFieldPath&, const IReplicaFieldValue&>> GameStateReplicas::OnReplicaAddedEvent;

static SharedState<ReplicaMap> pending;
static SharedState<ReplicaMap> requested;

namespace {

/// Of the present line.
struct Uploads {
    int sent = 0;
    int acknowledged = 0;
    /// The first upload that carried the requested value of a field.
    std::unordered_map<ReplicaFieldPath, int> first;
};

}

static SharedState<Uploads> uploads;

static SharedState<bool> isPatient;
/// Something that waits to be sent can't do so for long.
static SharedState<bool> isUrgent;

PatientChanges::PatientChanges(bool isPatientNow) : _wasPatient(std::exchange(*isPatient, *isPatient || isPatientNow)) {}
PatientChanges::~PatientChanges() { *isPatient = _wasPatient; }
bool PatientChanges::CanAllWait() { return !*isUrgent && requested->empty(); }

static void Put(ReplicaMap& replicas, const ReplicaFieldPath& path, std::unique_ptr<IReplicaFieldValue> value) {
    if (dynamic_cast<const DictionaryFieldValue*>(value.get())) {
        // What was in the map before is void, and what comes after has to stand behind this.
        std::vector<ReplicaFieldPath> elements;
        for (const auto& [other, old] : replicas) {
            if (other.PathId == path.PathId) elements.push_back(other);
        }
        for (const ReplicaFieldPath& element : elements) replicas.Remove(element);
    }
    replicas[path] = std::move(value);
}

void GameStateReplicas::AddReplica(const ReplicaFieldPath& path, std::unique_ptr<IReplicaFieldValue> value) {
    if (!HasPlace(path, *value)) {
        const std::string_view name = GameStateFieldPathIds::GetName(path.PathId);
        Log::Error(fmt::format("GameStateReplicas :: no value of the class \"{}\" belongs at path {} ({})", value->GetShortClassName(), path.PathId, name));
        return;
    }
    (*OnReplicaAddedEvent)(path, *value);
    *isUrgent |= !*isPatient;
    Put(*pending, path, std::move(value));
}

ReplicaMap& GameStateReplicas::GetReplicaAll() { return *pending; }
void GameStateReplicas::ClearReplica() { pending->clear(); }

ReplicaMap& GameStateReplicas::GetRequestedReplicas() { return *requested; }

void GameStateReplicas::RequestReplicaAll() {
    for (auto& [path, value] : *pending) {
        Put(*requested, path, std::move(value));
        // The number belonged to the older value.
        uploads->first.erase(path);
    }
    pending->clear();
    *isUrgent = false;
}

void GameStateReplicas::HandleConnected() { *uploads = {}; }

int GameStateReplicas::HandleUploaded() {
    ++uploads->sent;
    for (const auto& [path, value] : *requested) uploads->first.try_emplace(path, uploads->sent);
    return uploads->sent;
}

int GameStateReplicas::HandleAcknowledged() {
    // More answers than uploads: the server is confused, and nothing is known to be safe.
    if (uploads->acknowledged == uploads->sent) return 0;
    const int upload = ++uploads->acknowledged;
    ReplicaMap unsafe;
    for (auto& [path, value] : *requested) {
        const auto first = uploads->first.find(path);
        if (first == uploads->first.end() || first->second > upload) unsafe[path] = std::move(value);
    }
    *requested = std::move(unsafe);
    std::erase_if(uploads->first, [upload](const auto& entry) { return entry.second <= upload; });
    return upload;
}
