#pragma once

#include "battle/entities/WorldGameEntity.h"
#include "engine/core/SharedState.h"
#include "engine/core/Task.h"

#include <functional>
#include <memory>

class Cameras;
class EntitySpawn;
class GameData;
class GlobalGameData;
class HeroPowerTracer;
class ILoadedWorld;
class IPlayerGo;
class UserClient;

/// The play of one stage, made anew for each. It binds the level's world and cameras, the interface and the user,
/// spawns everything that belongs to the battle, and takes it all away again at its end:
///
///     auto& enemy = game.SpawnGameEntity(spawn, position, &args);          at once, from what is loaded
///     Game::SpawnGameEntityAsync(&game, spawn, position, args);            loads it first
class Game : public Lifetime {
public:
    using Args = WorldGameEntityInitializationArgs;
    using OnSpawned = std::function<void(WorldGameEntity&)>;

    static SharedState<Event<>> OnLoadedEvent;
    static SharedState<Event<>> OnUnloadedEvent;
    static SharedState<Event<>> OnRunEvent;

    /// None before the start-up has set it.
    static const GlobalGameData* GetGlobalGameData();
    static void Setup(const GlobalGameData* globalGameData);

    Game();
    ~Game() override;

    // ---- what it binds, set before it is loaded
    virtual void Initialize(const GameData& data) { _data = &data; }
    void AddUser(UserClient* user) { _localUser = user; }
    void SetWorld(World& world);
    void SetCameras(Cameras* cameras);

    const GameData& GetData() const { return *_data; }
    World& GetWorld() const { return *_world; }
    Cameras* GetCameras() const { return _cameras.Get(); }
    /// None where nobody is signed in.
    UserClient* GetLocalUser() const { return _localUser; }
    /// The hero's unit; none before it was spawned.
    IPlayerGo* GetLocalPlayer() const { return _localPlayer.Get(); }
    void SetLocalPlayer(IPlayerGo* player);
    HeroPowerTracer* GetHeroPowerTracer() const { return _heroPowerTracer.get(); }

    // ---- its life
    /// The hero stands on the field afterwards, and waits.
    virtual Task<> LoadAsync(Ref<ILoadedWorld> loadedWorld, bool autoRun);
    virtual void Run();
    /// For good. A game that was loaded only halfway can be unloaded too.
    virtual void Unload();

    bool IsLoaded() const { return _isLoaded; }
    bool IsRunning() const { return _isRunning; }

    // ---- spawning
    // Without a parent an entity stands below the world. What can't be made throws.
    WorldGameEntity& SpawnGameEntity(const EntitySpawn& spawn, const Args* args = nullptr);
    WorldGameEntity& SpawnGameEntity(const EntitySpawn& spawn, Vec3 position, const Args* args = nullptr);
    WorldGameEntity& SpawnGameEntity(const EntitySpawn& spawn, Vec3 position, SceneObject* parent, const Args* args = nullptr);
    /// Turned like this about y and z; about x, everything is tilted alike.
    WorldGameEntity& SpawnGameEntity(const EntitySpawn& spawn, Vec3 position, Quat rotation, SceneObject* parent, const Args* args = nullptr);

    // Not members, so that a unit that is on its way when the game ends gets back to its pool. The result is none then.
    static Task<Ref<WorldGameEntity>> SpawnGameEntityAsync(Ref<Game> game, EntitySpawn spawn, std::shared_ptr<const Args> args, OnSpawned onSpawned = {});
    static Task<Ref<WorldGameEntity>> SpawnGameEntityAsync(Ref<Game> game, EntitySpawn spawn, Vec3 position, std::shared_ptr<const Args> args,
                                                           OnSpawned onSpawned = {});
    static Task<Ref<WorldGameEntity>> SpawnGameEntityAsync(Ref<Game> game, EntitySpawn spawn, Vec3 position, Quat rotation, Ref<SceneObject> parent,
                                                           std::shared_ptr<const Args> args, OnSpawned onSpawned = {});

    /// One entity leaves through its Despawn.
    void DespawnGameEntityAll(bool immediate);

protected:
    virtual Task<> LoadWorldAsync(Ref<ILoadedWorld> loadedWorld);
    /// The hero is there.
    virtual void OnWorldLoaded(ILoadedWorld& loadedWorld);

private:
    WorldGameEntity& HandleGameEntitySpawned(const EntitySpawn& spawn, const Ref<WorldEntity>& made, const Args* args);
    static Ref<WorldGameEntity> HandleArrival(const Ref<Game>& game, const EntitySpawn& spawn, const Ref<WorldEntity>& made, const Args* args,
                                              const OnSpawned& onSpawned);

    const GameData* _data = nullptr;
    Ref<World> _world;
    Ref<Cameras> _cameras;
    UserClient* _localUser = nullptr;
    Ref<IPlayerGo> _localPlayer;
    std::unique_ptr<HeroPowerTracer> _heroPowerTracer;
    bool _isLoaded = false;
    bool _isRunning = false;
    bool _isUnloaded = false;
};
