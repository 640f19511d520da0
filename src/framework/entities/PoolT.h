/*
 * Lends out objects of type T and makes more when none can be taken. Retrieval takes a waiting
 * object or adds one, clears its in-pool flag, then calls TakeOut and OnRetrievedFromPool. A
 * return sets the flag, calls PutIn, queues the object and then calls OnReturnToPool. Initialize
 * comes first and fills the queue.
 */
#pragma once

#include "engine/scene/SceneObject.h"
#include "framework/entities/IPool.h"

#include <deque>
#include <vector>

/// A pool as a component. It only ever grows: what it made stays until the pool goes.
template <class T>
class PoolT : public Component, public IPool {
public:
    const Guid& GetId() const override { return _id; }
    bool IsPersistent() const override { return _isPersistent; }
    bool DontDestroyOnClear() const override { return _dontDestroyOnClear; }

    T& RetrieveFromPoolT() {
        T* waiting = TakeWaiting();
        T& object = waiting ? *waiting : AddObject();
        object.SetInPool(false);
        TakeOut(object);
        object.OnRetrievedFromPool(*this);
        return object;
    }

    void ReturnToPoolT(T& object) {
        // Expects an object that is out; a second return would queue it twice.
        PutAway(object);
        object.OnReturnToPool();
    }

    IPooledObject& RetrieveFromPool() override { return RetrieveFromPoolT(); }
    void ReturnToPool(IPooledObject& object) override { ReturnToPoolT(dynamic_cast<T&>(object)); }

    void ReturnAllObjectsToPool() override {
        std::erase_if(_createdPooledObjects, [](const Ref<T>& object) { return !object; });
        // A copy, because code that runs in Destroy may retrieve from this pool and so add to the
        // list.
        const std::vector<Ref<T>> created = _createdPooledObjects;
        for (const Ref<T>& object : created) {
            if (object && !object->IsInPool()) object->Destroy();
        }
    }

    void Destroy() override {
        // Brings the objects home first: those of an EntityPool then stand below it and go with
        // its object.
        ReturnAllObjectsToPool();
        GetObject().Destroy();
    }

protected:
    void Initialize(const Guid& id, int32_t initialSize, bool isPersistent, bool dontDestroyOnClear = false) {
        _id = id;
        _isPersistent = isPersistent;
        _dontDestroyOnClear = dontDestroyOnClear;
        for (int32_t i = 0; i < initialSize; ++i) PutAway(AddObject());
    }

    virtual T& CreateObject() = 0;
    /// Before the object hears that it was retrieved.
    virtual void TakeOut(T& object) {}
    /// Before the object joins the queue.
    virtual void PutIn(T& object) {}

private:
    T* TakeWaiting() {
        for (auto place = _pooledObjectQueue.begin(); place != _pooledObjectQueue.end();) {
            T* object = place->Get();
            if (object && object->IsEnding()) {
                // An object still inside its Destroy keeps its place. With A ending, a dead
                // reference and B queued, B is handed out and only A remains.
                ++place;
                continue;
            }
            place = _pooledObjectQueue.erase(place);
            // Whatever stood in a level that was unloaded went with it.
            if (object) return object;
        }
        return nullptr;
    }

    T& AddObject() {
        T& object = CreateObject();
        _createdPooledObjects.push_back(&object);
        return object;
    }

    void PutAway(T& object) {
        // Set before PutIn: a WorldEntity that is torn down has dropped its pool link by then, and
        // without the flag a further Destroy from a hook would destroy its object.
        object.SetInPool(true);
        PutIn(object);
        _pooledObjectQueue.push_back(&object);
    }

    Guid _id;
    bool _isPersistent = false;
    bool _dontDestroyOnClear = false;
    std::deque<Ref<T>> _pooledObjectQueue;
    std::vector<Ref<T>> _createdPooledObjects;
};
