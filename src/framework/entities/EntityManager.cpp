/*
 * Turns a spawn description into a WorldEntity, either as a copy of a prefab or out of the pool
 * that PoolManager keeps under the prefab's GUID. NewEntity and NewEntityAsync only pack an
 * optional pose and hand over to Make, which works at once, or MakeAsync, which waits for loading.
 * Both pick the parent first, then branch on IsFromPool, and create a missing pool before they
 * draw from it.
 */
#include "framework/entities/EntityManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedState.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/entities/PoolManager.h"
#include "framework/entities/WorldEntity.h"

#include <stdexcept>

namespace EntityManager {

static SharedState<int32_t> instanceId;
static SharedState<Ref<SceneObject>> defaultContainer;

int32_t GetNewInstanceId() { return ++*instanceId; }
void SetDefaultContainer(SceneObject* container) { *defaultContainer = container; }

static SceneObject* ChooseParent(SceneObject* parent) { return parent && !parent->IsDestroyed() ? parent : defaultContainer->Get(); }

static WorldEntity* GetEntity(SceneObject* object) {
    // Null passes through, so an asynchronous copy that failed ends as no entity.
    if (!object) return nullptr;
    if (auto* entity = object->GetComponent<WorldEntity>()) return entity;
    Log::Error("EntityManager :: " + object->GetName() + " is no entity");
    // The copy already stands in the scene; returning null alone would leave it there.
    object->Destroy();
    return nullptr;
}

static WorldEntity& TakeFromPool(IPool& pool, const std::optional<WorldPose>& pose, SceneObject* parent) {
    // Retrieval from an EntityPool puts the authored transform back, so the pose can only be
    // written afterwards. If the pool under this GUID holds something other than entities, the
    // cast throws std::bad_cast.
    auto& entity = dynamic_cast<WorldEntity&>(pool.RetrieveFromPool());
    if (pose) {
        entity.GetTransform().SetPosition(pose->position);
        entity.GetTransform().SetRotation(pose->rotation);
    }
    entity.GetObject().SetParent(parent);
    return entity;
}

static WorldEntity* Make(const EntitySpawn& spawn, const std::optional<WorldPose>& pose, SceneObject* parent) {
    parent = ChooseParent(parent);
    const AssetLink<Prefab>& link = spawn.GetReferenceGo();
    if (!spawn.IsFromPool()) {
        const Prefab* prefab = AddressablesManager::GetInstance().GetLoadedAsset(link);
        if (!prefab) return nullptr;
        return GetEntity(pose ? &Instantiate(*prefab, pose->position, pose->rotation, parent) : &Instantiate(*prefab, parent));
    }
    IPool* pool = PoolManager::GetInstance().GetPool(link.guid);
    if (!pool) pool = PoolManager::GetInstance().CreatePool(link.guid, EPoolType::EntityPool);
    // Null also comes back while an asynchronous creation of the same pool is under way, so a
    // spawn at once throws during that time.
    if (!pool) {
        const Assets::Entry* entry = Assets::Get().Find(link.guid);
        throw std::runtime_error("POOL IS NULL! " + (entry ? entry->path : "no prefab") + " // " + link.guid.ToFieldText());
    }
    return &TakeFromPool(*pool, pose, parent);
}

static Task<Ref<WorldEntity>> MakeAsync(EntitySpawn spawn, std::optional<WorldPose> pose, Ref<SceneObject> wantedParent) {
    // Held as a Ref across the waits, so that a parent destroyed meanwhile reads as empty.
    const Ref<SceneObject> parent = ChooseParent(wantedParent.Get());
    const AssetLink<Prefab> link = spawn.GetReferenceGo();
    if (!spawn.IsFromPool()) {
        const Ref<SceneObject> object = co_await AddressablesManager::GetInstance().InstantiateAsync(link, parent, pose);
        co_return GetEntity(object.Get());
    }
    if (!PoolManager::GetInstance().GetPool(link.guid)) {
        // The parent may be empty from the start when no default container is set; only one that
        // was there and went away cancels the spawn.
        const bool hadParent = bool(parent);
        co_await PoolManager::GetInstance().CreatePoolAsync(link.guid, EPoolType::EntityPool);
        if (hadParent && !parent) co_return nullptr;
    }
    // Asked for anew: all pools may have been cleared since this one was made.
    IPool* pool = PoolManager::GetInstance().GetPool(link.guid);
    if (!pool) co_return nullptr;
    co_return &TakeFromPool(*pool, pose, parent.Get());
}

Ref<WorldEntity> NewEntity(const EntitySpawn& spawn, SceneObject* parent) { return Make(spawn, std::nullopt, parent); }

Ref<WorldEntity> NewEntity(const EntitySpawn& spawn, Vec3 position, Quat rotation, SceneObject* parent) {
    return Make(spawn, WorldPose{position, rotation}, parent);
}

Task<Ref<WorldEntity>> NewEntityAsync(EntitySpawn spawn, Ref<SceneObject> parent) {
    return MakeAsync(std::move(spawn), std::nullopt, std::move(parent));
}

Task<Ref<WorldEntity>> NewEntityAsync(EntitySpawn spawn, Vec3 position, Quat rotation, Ref<SceneObject> parent) {
    return MakeAsync(std::move(spawn), WorldPose{position, rotation}, std::move(parent));
}

}
