/*
 * Fills a pool with copies of one prefab, resets each to the prefab's own transform on the way out
 * and parks it inactive below the pool on the way back.
 */
#include "framework/entities/EntityPool.h"

#include "engine/assets/Prefab.h"

void EntityPool::Initialize(const Prefab& prefab, const WorldEntity& original) {
    // Must come before PoolT::Initialize, which already calls CreateObject for the initial copies
    // and so reads this pointer.
    _original = &prefab;
    const EntityPoolArgs& args = original.GetEntityPoolArgs();
    PoolT::Initialize(prefab.GetGuid(), args.initialPoolSize, args.isPersistent, args.dontDestroyOnClear);
}

WorldEntity& EntityPool::CreateObject() { return *Instantiate(*_original, &GetObject()).GetComponent<WorldEntity>(); }

void EntityPool::TakeOut(WorldEntity& entity) {
    // Its last life may have moved and stretched it.
    const Transform& authored = _original->GetRoot().GetTransform();
    entity.GetTransform().SetLocal(authored.GetLocalPosition(), authored.GetLocalRotation(), authored.GetLocalScale());
    entity.GetObject().SetActive(true);
}

void EntityPool::PutIn(WorldEntity& entity) {
    entity.GetObject().SetActive(false);
    entity.GetObject().SetParent(&GetObject());
}
