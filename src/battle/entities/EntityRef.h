#pragma once

#include "framework/entities/WorldEntity.h"

/// Remembers one life of an entity that may come from a pool: it reads as null once that life is over, also when the
/// same object serves somebody else by then. Whoever holds an entity for longer than a call holds one of these.
template <class T>
class EntityRef {
public:
    EntityRef() = default;
    EntityRef(T* entity) : _entity(entity), _instanceId(entity ? entity->GetInstanceId() : 0) {}
    EntityRef(T& entity) : EntityRef(&entity) {}
    /// A life that may be over already.
    EntityRef(T* entity, int32_t instanceId) : _entity(entity), _instanceId(instanceId) {}

    T* Get() const {
        T* entity = _entity.Get();
        return entity && entity->IsAlive(_instanceId) ? entity : nullptr;
    }
    explicit operator bool() const { return Get() != nullptr; }
    /// Throws when it is gone.
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* entity = Get()) return *entity;
        throw NullRefError(__PRETTY_FUNCTION__);
    }

    int32_t GetInstanceId() const { return _instanceId; }

private:
    Ref<T> _entity;
    int32_t _instanceId = 0;
};
