#pragma once

#include "engine/core/Event.h"
#include "engine/scene/SceneObject.h"
#include "framework/entities/IPool.h"
#include "framework/entities/PoolPreset.h"

#include <vector>

/// What an entity is told when it is spawned; each kind has its own.
struct WorldEntityInitializationArgs {
    virtual ~WorldEntityInitializationArgs() = default;
};

/// Base of everything that the EntityManager puts into a scene: units, projectiles, effects, popups, sounds. It may
/// come from a pool, and then go back there instead of being destroyed. Long-lived holders keep the instance id too:
/// by the next time they look, the object may be somebody else.
class WorldEntity : public Component, public IPooledObject {
public:
    /// When it is destroyed, goes back to its pool, or goes down with what it lies in: once for each time it was spawned.
    Event<WorldEntity&> OnDestroyedEvent;

    virtual void Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) { _instanceId = instanceId; }
    /// 0 before the first spawn.
    int32_t GetInstanceId() const { return _instanceId; }
    /// For whoever remembers it by the id of one spawn: that life still lasts. See EntityRef.
    virtual bool IsAlive(int32_t instanceId) const { return !_isDestroyedRaised && _instanceId == instanceId; }

    /// Its per-frame hooks run only in between.
    virtual void Activate() { SetEnabled(true); }
    virtual void Deactivate() { SetEnabled(false); }
    /// Subclasses say in TearDown what goes with it.
    void Destroy() final;

    const EntityPoolArgs& GetEntityPoolArgs() const { return _entityPoolArgs; }
    /// Pools that are made together with that of this entity.
    const std::vector<PoolPreset>& GetChildPoolPresets() const { return _childPoolPresets; }

    /// None when it was made on its own, or waits in its pool.
    IPool* GetPool() const { return _pool.Get(); }
    bool IsInPool() const override { return _isInPool; }
    void SetInPool(bool isInPool) override { _isInPool = isInPool; }
    bool IsEnding() const override { return _endings > 0; }
    void OnRetrievedFromPool(IPool& pool) override;
    void OnReturnToPool() override { _pool = nullptr; }

    void Fields(FieldVisitor& fields) override;
    void OnDestroy() override;

protected:
    /// The end of one spawn. Its pool gives the entity out again once the outermost Destroy has returned.
    virtual void TearDown();

    /// Stands for a tear-down that is under way.
    class Ending {
    public:
        explicit Ending(WorldEntity& entity) : _entity(entity) { ++_entity._endings; }
        ~Ending() { --_entity._endings; }
        Ending(const Ending&) = delete;
        Ending& operator=(const Ending&) = delete;

    private:
        WorldEntity& _entity;
    };

    int32_t _instanceId = 0;

private:
    void RaiseDestroyed();

    EntityPoolArgs _entityPoolArgs;
    std::vector<PoolPreset> _childPoolPresets;
    Ref<IPool> _pool;
    int32_t _endings = 0;
    bool _isInPool = false;
    bool _isDestroyedRaised = false;
};
