#include "state/GameStateReplicas.h"

#include "engine/core/SharedState.h"

static SharedState<ReplicaMap> pending;
static SharedState<ReplicaMap> requested;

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

void GameStateReplicas::Add(const ReplicaFieldPath& path, std::unique_ptr<IReplicaFieldValue> value) { Put(*pending, path, std::move(value)); }

ReplicaMap& GameStateReplicas::GetReplicaAll() { return *pending; }
void GameStateReplicas::ClearReplica() { pending->clear(); }

ReplicaMap& GameStateReplicas::GetRequestedReplicas() { return *requested; }

void GameStateReplicas::RequestReplicaAll() {
    for (auto& [path, value] : *pending) Put(*requested, path, std::move(value));
    pending->clear();
}
