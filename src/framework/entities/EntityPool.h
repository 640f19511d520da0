#pragma once

#include "framework/entities/PoolT.h"
#include "framework/entities/WorldEntity.h"

class Prefab;

/// The pool of one kind of entity. Those that wait are inactive and stand below the pool.
class EntityPool final : public PoolT<WorldEntity> {
public:
    /// `original` is the entity of that prefab and says how large the pool is at first, and how long it lives.
    void Initialize(const Prefab& prefab, const WorldEntity& original);

private:
    WorldEntity& CreateObject() override;
    void TakeOut(WorldEntity& entity) override;
    void PutIn(WorldEntity& entity) override;

    const Prefab* _original = nullptr;
};
