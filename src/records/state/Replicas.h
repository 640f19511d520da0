#pragma once

#include "records/state/FieldValues.h"
#include "records/state/ReplicaFieldPath.h"

namespace NewModels {
struct VT_GameState;
}

/// Changed fields of the state with their new values, in the order in which they first changed.
using ReplicaMap = OrderedMap<ReplicaFieldPath, std::unique_ptr<IReplicaFieldValue>>;

/// Appends the changes. One whose value can't be written is logged and dropped, so that it doesn't hold up the others.
void WriteReplicas(Packet& packet, ReplicaMap& replicas);
/// Throws ReadError where the bytes can't be such changes.
ReplicaMap ReadReplicas(Packet& packet);

/// Whether a value of this class belongs at the path.
bool HasPlace(const ReplicaFieldPath& path, const IReplicaFieldValue& value);
/// False for a value that has no place.
bool ApplyReplica(const ReplicaFieldPath& path, const IReplicaFieldValue& value, NewModels::VT_GameState& state);
/// Makes the changes in the state: all of them or, with a ReadError, none if one has no place there.
void ApplyReplicas(const ReplicaMap& replicas, NewModels::VT_GameState& state);
