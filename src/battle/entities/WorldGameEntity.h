#pragma once

#include "battle/entities/IGraphic.h"
#include "engine/core/Math.h"
#include "framework/entities/WorldEntity.h"

class Game;
class World;

/// Each kind of entity has its own.
struct WorldGameEntityInitializationArgs : WorldEntityInitializationArgs {};

/// Base of everything that belongs to a battle: units, projectiles, drops. Its game spawns it (Initialize, a place in
/// the World, Activate, OnSpawned), and it leaves through Despawn. It can be drawn, and it faces somewhere.
class WorldGameEntity : public WorldEntity {
public:
    /// Seconds between a despawn that isn't immediate and the end, in which it may fade away.
    static constexpr float DESPAWN_DELAY = 0.2f;

    Event<WorldGameEntity&> OnDespawnedEvent;

    using WorldEntity::Initialize;
    virtual void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args);
    /// It stands in the battle and is active.
    virtual void OnSpawned() {}

    /// One that can respawn is only switched off, until somebody activates it again.
    virtual void Despawn(bool immediate);
    /// For its game: takes it out of the battle, also one that can respawn. Later calls do nothing.
    void Leave(bool immediate);

    void Activate() override;
    void Deactivate() override;

    /// And is still in the battle.
    bool IsAlive(int32_t instanceId) const override { return !_isDespawned && WorldEntity::IsAlive(instanceId); }
    bool IsDespawned() const { return _isDespawned; }
    bool CanRespawn() const { return _canRespawn; }
    /// None once that is over and another one is played.
    Game* GetGame() const { return _game.Get(); }
    /// In the list of its World; -1 while it is in none.
    int32_t GetIndexInWorld() const { return _indexInWorld; }

    /// Not everything can be seen.
    IGraphic* GetGraphic() const { return _graphic.Get(); }
    void SetGraphic(IGraphic* graphic) { _graphic = graphic; }
    Vec3 GetForward() const { return _forward; }
    /// Its graphic turns with it, as far as that goes to the left or right.
    virtual void UpdateForward(Vec3 forward);

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnDestroy() override;

protected:
    virtual void OnDespawned(bool immediate);
    void TearDown() override;

private:
    friend class World;

    /// The end of a despawn that began as this departure, unless something has ended it before.
    void EndDeparture(uint32_t departure);
    /// What was spawned and hangs on it: it would wait in the pool, and come back with somebody else.
    void EndPassengers();
    void LeaveWorld();

    Ref<IGraphic> _graphic;
    bool _canRespawn = false;
    Ref<Game> _game;
    World* _world = nullptr;
    int32_t _indexInWorld = -1;
    bool _isDespawned = false;
    uint32_t _departure = 0;
    Vec3 _forward{1.0f, 0.0f, 0.0f};
};
