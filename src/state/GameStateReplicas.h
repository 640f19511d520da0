#pragma once

#include "state/records/Replicas.h"

/// The fields of the state that have changed since they were last saved. Whoever keeps a piece of progress adds each
/// change as it happens:
///
///     GameStateReplicas::AddReplica(GameStateFieldPathIds::Hero_Level_Step_Id, IntFieldValue(step));
///     GameStateReplicas::AddReplica(ReplicaFieldPath::Element(GameStateFieldPathIds::Inventory_Items_Id, id), item);
///
/// The cloud save sends them every second and again until the server has acknowledged them. Main thread only.
class GameStateReplicas {
public:
    /// Replaces a value that waits for the same field.
    template <class T>
    static void AddReplica(ReplicaFieldPath path, FieldValue<T> value) {
        Add(path, std::make_unique<FieldValue<T>>(std::move(value)));
    }
    template <Record T>
    static void AddReplica(ReplicaFieldPath path, T record) {
        AddReplica(path, FieldValue<T>(std::move(record)));
    }

    /// What waits to be sent.
    static ReplicaMap& GetReplicaAll();
    static void ClearReplica();

    /// What was sent and isn't acknowledged yet.
    static ReplicaMap& GetRequestedReplicas();
    /// Moves what waits to what is sent. A newer value takes the place of the older one.
    static void RequestReplicaAll();

private:
    static void Add(const ReplicaFieldPath& path, std::unique_ptr<IReplicaFieldValue> value);
};
