/*
 * Builds pool objects below the PoolManager's own object and fills them for one GUID. PoolManager
 * calls Generate or GenerateAsync while it has the creation marked, and registers the result
 * itself afterwards. An entity pool also requests the child pools listed on its prefab, again
 * through PoolManager, so nested lists are followed too.
 */
#include "framework/entities/PoolGenerators.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"
#include "framework/addressables/AddressablesManager.h"
#include "framework/entities/EntityPool.h"
#include "framework/entities/ObjectPool.h"
#include "framework/entities/PoolManager.h"

void BasePoolGenerator::Fields(FieldVisitor& fields) { fields("poolReferenceGo", _poolReferenceGo); }
void PoolSettings::Fields(FieldVisitor& fields) { fields("poolGenerators", _poolGenerators); }

template <class Pool>
static Pool& MakePoolObject(const Prefab* prefab, const std::string& name) {
    SceneObject& parent = PoolManager::GetInstance().GetObject();
    SceneObject& object = prefab ? Instantiate(*prefab, &parent) : Scene::Get().MakeObject("", &parent);
    object.SetName("Pool_" + name);
    Pool* pool = object.GetComponent<Pool>();
    return pool ? *pool : object.AddComponent<Pool>();
}

static const WorldEntity* GetEntity(const Prefab& prefab) { return prefab.GetRoot().GetComponent<WorldEntity>(); }

IPool* EntityPoolGenerator::MakePool(const Prefab& prefab) const {
    const WorldEntity* original = GetEntity(prefab);
    // Checked before the pool object is made, so a refusal leaves nothing in the scene.
    if (!original) {
        Log::Error("EntityPoolGenerator :: " + prefab.GetPath() + " is no entity");
        return nullptr;
    }
    EntityPool& pool = MakePoolObject<EntityPool>(_poolReferenceGo, prefab.GetRoot().GetName());
    pool.Initialize(prefab, *original);
    return &pool;
}

IPool* EntityPoolGenerator::Generate(const Guid& poolId) const {
    const Prefab* prefab = AddressablesManager::GetInstance().GetLoadedAsset(AssetLink<Prefab>{poolId});
    IPool* pool = prefab ? MakePool(*prefab) : nullptr;
    if (!pool) return nullptr;
    for (const PoolPreset& child : GetEntity(*prefab)->GetChildPoolPresets()) {
        // If two entities list each other, the inner request for the first pool gets null because
        // that pool is still marked as being created, which ends the recursion. The result is
        // ignored: a missing child pool doesn't fail this one.
        PoolManager::GetInstance().CreatePool(child.referenceGo.guid, child.poolType);
    }
    return pool;
}

Task<Ref<IPool>> EntityPoolGenerator::GenerateAsync(Guid poolId) const {
    const Prefab* prefab = co_await AddressablesManager::GetInstance().LoadSingleAssetAsync(AssetLink<Prefab>{poolId});
    const Ref<IPool> pool = prefab ? MakePool(*prefab) : nullptr;
    if (!pool) co_return nullptr;
    try {
        co_await PoolManager::GetInstance().CreateChildPoolsAsync(poolId, GetEntity(*prefab)->GetChildPoolPresets());
    } catch (...) {
        // PoolManager hasn't registered the pool yet, so ClearAll wouldn't find it.
        if (pool) pool->Destroy();
        throw;
    }
    co_return pool;
}

Task<Ref<IPool>> ObjectPoolGenerator::GenerateAsync(Guid poolId) const {
    ObjectPool& pool = MakePoolObject<ObjectPool>(_poolReferenceGo, poolId.ToFieldText());
    // Starts with one waiting object and isn't persistent, so ClearAll destroys the pool.
    pool.Initialize(poolId, 1, false);
    co_return &pool;
}
