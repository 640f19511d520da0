#pragma once

#include <cstdint>
#include <functional>

/// Which field of the state has changed: one of GameStateFieldPathIds and, for an element of a map, its key.
struct ReplicaFieldPath {
    int16_t PathId;
    bool HasObjectId = false;
    uint32_t ObjectId = 0;

    constexpr ReplicaFieldPath(int16_t pathId) : PathId(pathId) {}
    static constexpr ReplicaFieldPath Element(int16_t pathId, uint32_t objectId) {
        ReplicaFieldPath path(pathId);
        path.HasObjectId = true;
        path.ObjectId = objectId;
        return path;
    }

    bool operator==(const ReplicaFieldPath&) const = default;
};

template <>
struct std::hash<ReplicaFieldPath> {
    size_t operator()(const ReplicaFieldPath& path) const noexcept {
        const uint64_t field = (uint64_t(uint16_t(path.PathId)) << 1) | uint64_t(path.HasObjectId);
        return std::hash<uint64_t>()((field << 32) | path.ObjectId);
    }
};
