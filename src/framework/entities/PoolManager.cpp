/*
 * Keeps one pool per GUID and coordinates its creation. A request looks up the generator, checks
 * for a creation under way and for an existing pool, and only then sets a CreationMark and runs
 * the generator. The mark's entry in _idToCreation is what other requests wait on, and its number
 * tells it from a later creation with the same GUID. ClearAll drops these entries, so an
 * asynchronous creation that resumes afterwards finds its mark invalid and destroys its pool, even
 * a persistent one.
 */
#include "framework/entities/PoolManager.h"

#include "engine/core/Async.h"
#include "framework/entities/PoolGenerators.h"

#include <algorithm>

class PoolManager::CreationMark {
public:
    CreationMark(PoolManager& manager, const Guid& id) : _manager(&manager), _id(id), _number(++manager._lastCreation) {
        manager._idToCreation.emplace(id, Creation{_number, {}, {}});
    }
    CreationMark(const CreationMark&) = delete;
    CreationMark& operator=(const CreationMark&) = delete;

    ~CreationMark() {
        // After ClearAll the entry is gone or belongs to a newer creation, which must not be ended
        // here.
        if (!IsValid()) return;
        const auto found = _manager->_idToCreation.find(_id);
        found->second.ended.SetResult();
        _manager->_idToCreation.erase(found);
    }

    /// False once everything was cleared, also when somebody has asked for the same pool since.
    bool IsValid() const {
        if (!_manager) return false;
        const auto found = _manager->_idToCreation.find(_id);
        // If creation 1 is cleared and creation 2 starts for the same GUID, the entry holds 2 and
        // the first mark stays invalid.
        return found != _manager->_idToCreation.end() && found->second.number == _number;
    }

private:
    Ref<PoolManager> _manager;
    Guid _id;
    uint64_t _number;
};

void PoolManager::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("settings", _settings);
}

void PoolManager::OnCreate() {
    Singleton::OnCreate();
    if (!_settings) return;
    for (const BasePoolGenerator* generator : _settings->GetPoolGenerators()) _poolTypeToPoolGenerator[generator->GetPoolType()] = generator;
}

IPool* PoolManager::GetPool(const Guid& id) const {
    const Ref<IPool>* pool = _idToPool.Find(id);
    return pool ? pool->Get() : nullptr;
}

const BasePoolGenerator* PoolManager::GetPoolGenerator(EPoolType poolType) const {
    const auto found = _poolTypeToPoolGenerator.find(poolType);
    return found == _poolTypeToPoolGenerator.end() ? nullptr : found->second;
}

IPool* PoolManager::CreatePool(const Guid& poolId, EPoolType poolType) {
    const BasePoolGenerator* generator = GetPoolGenerator(poolType);
    if (!generator || IsPoolCreating(poolId)) return nullptr;
    if (IPool* pool = GetPool(poolId)) return pool;
    const CreationMark mark(*this, poolId);
    IPool* pool = generator->Generate(poolId);
    if (pool) _idToPool[poolId] = pool;
    return pool;
}

Task<Ref<IPool>> PoolManager::CreatePoolAsync(Guid poolId, EPoolType poolType) {
    const BasePoolGenerator* generator = GetPoolGenerator(poolType);
    if (!generator) co_return nullptr;
    // Waits in a loop, because after ClearAll a new creation of the same pool may have begun by
    // the time this resumes.
    if (IsPoolCreating(poolId)) {
        while (IsPoolCreating(poolId)) co_await _idToCreation.at(poolId).ended.GetTask();
        co_return GetPool(poolId);
    }
    if (IPool* pool = GetPool(poolId)) co_return pool;

    // Outlives the registration below, so whoever waited for its end finds the pool in place.
    const CreationMark mark(*this, poolId);
    const Ref<IPool> pool = co_await generator->GenerateAsync(poolId);
    if (pool && !mark.IsValid()) {
        pool->Destroy();
        co_return nullptr;
    }
    if (pool) _idToPool[poolId] = pool;
    co_return pool;
}

Task<> PoolManager::CreatePoolsAsync(std::vector<PoolPreset> presets) {
    std::vector<Task<Ref<IPool>>> pools;
    for (const PoolPreset& preset : presets) pools.push_back(CreatePoolAsync(preset.referenceGo.guid, preset.poolType));
    co_await WhenAll(std::move(pools));
}

bool PoolManager::IsWaitingFor(const Guid& creating, const Guid& other) const {
    if (creating == other) return true;
    const auto found = _idToCreation.find(creating);
    if (found == _idToCreation.end()) return false;
    // Follows the recorded waits in depth. This ends because CreateChildPoolsAsync adds no wait
    // that would close a circle.
    return std::any_of(found->second.waitsFor.begin(), found->second.waitsFor.end(), [&](const Guid& next) { return IsWaitingFor(next, other); });
}

Task<> PoolManager::CreateChildPoolsAsync(Guid poolId, std::vector<PoolPreset> presets) {
    const auto found = _idToCreation.find(poolId);
    // Cleared meanwhile: nobody wants these any more.
    if (found == _idToCreation.end()) co_return;
    // A child that itself waits for this pool comes into being without being waited for.
    std::erase_if(presets, [&](const PoolPreset& preset) { return IsWaitingFor(preset.referenceGo.guid, poolId); });
    // Recorded before the children start. Say A lists B and B lists A: A waits for B, so B strikes
    // A from its list and finishes, and then A does. Without the record each would wait for the
    // other.
    for (const PoolPreset& preset : presets) found->second.waitsFor.push_back(preset.referenceGo.guid);
    co_await CreatePoolsAsync(std::move(presets));
}

void PoolManager::ClearAll() {
    const OrderedMap<Guid, Ref<IPool>> pools = _idToPool;
    for (const auto& [id, pool] : pools) {
        if (pool && pool->IsPersistent()) {
            if (!pool->DontDestroyOnClear()) pool->ReturnAllObjectsToPool();
            continue;
        }
        _idToPool.Remove(id);
        if (pool) pool->Destroy();
    }
    // The map is emptied before the waiters are released, so they don't meet the old entries
    // again.
    for (const auto& [id, creation] : std::exchange(_idToCreation, {})) creation.ended.SetResult();
}
