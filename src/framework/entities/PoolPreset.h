#pragma once

#include "engine/assets/Prefab.h"
#include "engine/core/Fields.h"

enum class EPoolType { None, ObjectPool, EntityPool };

/// A pool that is made ahead of its first use.
struct PoolPreset {
    EPoolType poolType = EPoolType::EntityPool;
    /// What the pool copies.
    AssetLink<Prefab> referenceGo;

    void Fields(FieldVisitor& fields) { fields("poolType", poolType)("referenceGo", referenceGo); }
};

/// What the pool of an entity is like.
struct EntityPoolArgs {
    int32_t initialPoolSize = 1;
    bool isPersistent = false;
    bool dontDestroyOnClear = false;

    void Fields(FieldVisitor& fields) {
        fields("initialPoolSize", initialPoolSize)("isPersistent", isPersistent)("dontDestroyOnClear", dontDestroyOnClear);
    }
};
