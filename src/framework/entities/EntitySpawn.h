#pragma once

#include "engine/assets/Prefab.h"
#include "engine/core/Fields.h"

/// How data names something that appears in the world: which prefab, and whether it comes from a pool.
class EntitySpawn {
public:
    EntitySpawn() = default;
    explicit EntitySpawn(AssetLink<Prefab> reference, bool fromPool = true) : _referenceGo(reference), _fromPool(fromPool) {}

    const AssetLink<Prefab>& GetReferenceGo() const { return _referenceGo; }
    bool IsFromPool() const { return _fromPool; }
    /// Data may leave it empty: then nothing appears.
    bool IsValid() const { return _referenceGo.IsSet(); }

    void Fields(FieldVisitor& fields) { fields("referenceGo", _referenceGo)("fromPool", _fromPool); }

private:
    AssetLink<Prefab> _referenceGo;
    bool _fromPool = true;
};
