#pragma once

#include "engine/core/Guid.h"

class IPool;

/// Something that goes back to a pool instead of being destroyed. Whoever implements it has a Lifetime.
class IPooledObject {
public:
    virtual ~IPooledObject() = default;
    /// Set by the pool: it waits there.
    virtual bool IsInPool() const = 0;
    virtual void SetInPool(bool isInPool) = 0;
    /// Its Destroy hasn't returned yet: the pool gives it to nobody.
    virtual bool IsEnding() const { return false; }
    virtual void OnRetrievedFromPool(IPool& pool) = 0;
    virtual void OnReturnToPool() = 0;
    /// Returns it to the pool that it came from.
    virtual void Destroy() = 0;
};

/// Hands out objects of one kind and takes them back. The one that came back first goes out first.
class IPool {
public:
    virtual ~IPool() = default;
    /// The GUID of the prefab that the pool copies.
    virtual const Guid& GetId() const = 0;
    /// It outlives a change of the world, but gets its objects back.
    virtual bool IsPersistent() const = 0;
    /// A persistent pool whose objects even stay out.
    virtual bool DontDestroyOnClear() const = 0;
    /// Makes a new one when none waits.
    virtual IPooledObject& RetrieveFromPool() = 0;
    virtual void ReturnToPool(IPooledObject& object) = 0;
    virtual void ReturnAllObjectsToPool() = 0;
    /// Takes all objects back and goes with them.
    virtual void Destroy() = 0;
};
