#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Task.h"
#include "framework/entities/IPool.h"
#include "framework/entities/PoolPreset.h"

#include <vector>

/// Makes the pools of one type.
class BasePoolGenerator : public Asset {
public:
    virtual EPoolType GetPoolType() const = 0;
    /// None unless a loaded level holds what the pool is to copy.
    virtual IPool* Generate(const Guid& poolId) const = 0;
    /// Loads it first. None where it can't be loaded.
    virtual Task<Ref<IPool>> GenerateAsync(Guid poolId) const = 0;

    void Fields(FieldVisitor& fields) override;

protected:
    /// The prefab of the pool itself; without one it is a plain object.
    const Prefab* _poolReferenceGo = nullptr;
};

/// Pools of entities, each with the pools that its entity asks for.
class EntityPoolGenerator final : public BasePoolGenerator {
public:
    EPoolType GetPoolType() const override { return EPoolType::EntityPool; }
    IPool* Generate(const Guid& poolId) const override;
    Task<Ref<IPool>> GenerateAsync(Guid poolId) const override;

private:
    IPool* MakePool(const Prefab& prefab) const;
};

class ObjectPoolGenerator final : public BasePoolGenerator {
public:
    EPoolType GetPoolType() const override { return EPoolType::ObjectPool; }
    IPool* Generate(const Guid&) const override { return nullptr; }
    Task<Ref<IPool>> GenerateAsync(Guid poolId) const override;
};

class PoolSettings final : public Asset {
public:
    const std::vector<const BasePoolGenerator*>& GetPoolGenerators() const { return _poolGenerators; }

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<const BasePoolGenerator*> _poolGenerators;
};
