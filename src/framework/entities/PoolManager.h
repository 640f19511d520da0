#pragma once

#include "engine/core/Task.h"
#include "framework/Singleton.h"
#include "framework/entities/IPool.h"
#include "framework/entities/PoolPreset.h"

#include <unordered_map>
#include <vector>

class BasePoolGenerator;
class PoolSettings;

/// Owns all pools, by the GUID of the prefab that each copies, and makes them when somebody first asks. When the
/// world changes, whoever changes it calls ClearAll.
class PoolManager : public Singleton<PoolManager> {
public:
    /// None when there is no such pool.
    IPool* GetPool(const Guid& id) const;
    const BasePoolGenerator* GetPoolGenerator(EPoolType poolType) const;
    bool IsPoolCreating(const Guid& id) const { return _idToCreation.contains(id); }
    size_t GetPoolCount() const { return _idToPool.size(); }

    /// The pool that is there, or a new one. None for an unknown type, while the pool is being created, and when the
    /// prefab isn't loaded.
    IPool* CreatePool(const Guid& poolId, EPoolType poolType);
    /// Loads the prefab first. Several requests for one pool share it. None when ClearAll comes in between.
    Task<Ref<IPool>> CreatePoolAsync(Guid poolId, EPoolType poolType);
    /// All at once.
    Task<> CreatePoolsAsync(std::vector<PoolPreset> presets);
    /// The same for what comes with a pool that is being created. Entities may ask for each other's pools.
    Task<> CreateChildPoolsAsync(Guid poolId, std::vector<PoolPreset> presets);

    /// Ordinary pools go with all their objects, persistent ones take theirs back, and some of these are left alone.
    void ClearAll();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    struct Creation {
        uint64_t number;
        TaskSource<> ended;
        /// Child pools that it needs first.
        std::vector<Guid> waitsFor;
    };
    /// Stands for one creation that is under way, and ends it on every way out.
    class CreationMark;

    bool IsWaitingFor(const Guid& creating, const Guid& other) const;

    const PoolSettings* _settings = nullptr;
    std::unordered_map<EPoolType, const BasePoolGenerator*> _poolTypeToPoolGenerator;
    OrderedMap<Guid, Ref<IPool>> _idToPool;
    std::unordered_map<Guid, Creation> _idToCreation;
    uint64_t _lastCreation = 0;
};
