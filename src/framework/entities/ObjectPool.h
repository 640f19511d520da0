/*
 * Pools plain objects that the pool itself owns, each linked to its pool only while it is out.
 */
#pragma once

#include "framework/entities/PoolT.h"

#include <memory>

/// A thing without a place in the scene that can wait in a pool.
class PooledObject : public Lifetime, public IPooledObject {
public:
    bool IsInPool() const override { return _isInPool; }
    void SetInPool(bool isInPool) override { _isInPool = isInPool; }
    void OnRetrievedFromPool(IPool& pool) override { _pool = &pool; }
    // With the link gone, another Destroy does nothing, so the object isn't queued twice.
    void OnReturnToPool() override { _pool = nullptr; }
    void Destroy() override {
        if (_pool) _pool->ReturnToPool(*this);
    }

private:
    Ref<IPool> _pool;
    bool _isInPool = false;
};

class ObjectPool final : public PoolT<PooledObject> {
public:
    using PoolT::Initialize;

private:
    PooledObject& CreateObject() override { return *_objects.emplace_back(std::make_unique<PooledObject>()); }

    // Each object has its own allocation, so its address holds when the vector grows.
    std::vector<std::unique_ptr<PooledObject>> _objects;
};
