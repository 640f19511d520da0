#pragma once

#include "engine/core/Event.h"
#include "engine/core/SharedState.h"
#include "records/state/Replicas.h"

/// The fields of the state that have changed since they were last saved. Whoever keeps a piece of progress adds each
/// change as it happens:
///
///     GameStateReplicas::AddReplica(GameStateFieldPathIds::Hero_Level_Step_Id, IntFieldValue(step));
///     GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Inventory_Items_Id, id), item);
///
/// The cloud save sends them every second and again until the server has acknowledged them. Main thread only.
class GameStateReplicas {
public:
    /// Replaces a value that waits for the same field. One that has no place there is logged and dropped: the server
    /// would refuse everything that is sent with it.
    template <class T>
    static void AddReplica(ReplicaFieldPath path, FieldValue<T> value) {
        AddReplica(path, std::make_unique<FieldValue<T>>(std::move(value)));
    }
    template <Record T>
    static void AddReplica(ReplicaFieldPath path, T record) {
        AddReplica(path, FieldValue<T>(std::move(record)));
    }
    static void AddReplica(const ReplicaFieldPath& path, std::unique_ptr<IReplicaFieldValue> value);
    static SharedState<Event<const ReplicaFieldPath&, const IReplicaFieldValue&>> OnReplicaAddedEvent;

    /// What waits to be sent.
    static ReplicaMap& GetReplicaAll();
    static void ClearReplica();

    /// What was sent and isn't acknowledged yet.
    static ReplicaMap& GetRequestedReplicas();
    /// Moves what waits to what is sent. A newer value takes the place of the older one.
    static void RequestReplicaAll();

    // The server acknowledges the uploads of a line one by one, in their order. A change is safe once the first upload
    // that carried its present value is.

    /// A new line: whatever the last one carried isn't known to have arrived.
    static void HandleConnected();
    /// All that is requested was sent. Gives the upload's number.
    static int HandleUploaded();
    /// Forgets the changes that are safe now. Gives the number of the acknowledged upload.
    static int HandleAcknowledged();
};
