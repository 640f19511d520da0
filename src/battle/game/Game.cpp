/*
 * Runs one battle from loading to unloading and spawns what takes part in it. LoadAsync sets up
 * the cameras, spawns the hero and announces the game; Run activates him, and Unload ends it all
 * once. Each spawn has EntityManager make an entity and ends in HandleGameEntitySpawned; the async
 * ones pass HandleArrival first, which drops what arrives after the end. SetWorld must come before
 * loading and spawning, since both put things below the World.
 */
#include "battle/game/Game.h"

#include "battle/cameras/Cameras.h"
#include "battle/entities/DefaultRotation.h"
#include "battle/entities/World.h"
#include "battle/game/BattleUi.h"
#include "battle/game/GameData.h"
#include "battle/game/ILoadedWorld.h"
#include "battle/input/InputManager.h"
#include "battle/units/HeroInitializationArgs.h"
#include "battle/units/IPlayerGo.h"
#include "engine/core/Log.h"
#include "framework/entities/EntityManager.h"
#include "progression/stats/HeroPowerTracer.h"
#include "state/UserClient.h"

#include <stdexcept>

SharedState<Event<>> Game::OnLoadedEvent;
SharedState<Event<>> Game::OnUnloadedEvent;
SharedState<Event<>> Game::OnRunEvent;

static SharedState<const GlobalGameData*> globalGameData;

const GlobalGameData* Game::GetGlobalGameData() { return *globalGameData; }
void Game::Setup(const GlobalGameData* data) { *globalGameData = data; }

Game::Game() = default;
Game::~Game() = default;

void Game::SetWorld(World& world) { _world = &world; }
void Game::SetCameras(Cameras* cameras) { _cameras = cameras; }

void Game::SetLocalPlayer(IPlayerGo* player) {
    _localPlayer = player;
    // The user has to follow each change, also the null at the end of Unload.
    if (_localUser) _localUser->SetPlayer(player);
}

// ---- its life

Task<> Game::LoadAsync(Ref<ILoadedWorld> loadedWorld, bool) {
    Cameras::SetActiveLevelCameras(_cameras.Get());
    if (_cameras && InputManager::HasInstance()) InputManager::GetInstance().SetMainCameraController(_cameras->GetCameraController());
    EntityManager::SetDefaultContainer(&_world->GetObject());
    co_await LoadWorldAsync(loadedWorld);
    // It came to its end while the world was loaded.
    if (_isUnloaded) throw TaskCancelled();
    _isLoaded = true;
    BattleUi::Get().OnGameLoaded(*this);
    (*OnLoadedEvent)();
}

Task<> Game::LoadWorldAsync(Ref<ILoadedWorld> loadedWorld) {
    const WorldSpawnData& spawn = loadedWorld->GetPlayerSpawn();
    // Shared, because the spawning coroutine holds the arguments across its wait. Without a local
    // user the hero data is null.
    const auto args = std::make_shared<HeroInitializationArgs>(_localUser ? &_localUser->GetHero() : nullptr);
    const Ref<WorldGameEntity> hero = co_await SpawnGameEntityAsync(this, spawn.entitySpawn, spawn.position, args);
    // HandleArrival gives null when the game ended during the wait; that cancels the load and is
    // no error.
    if (!hero) throw TaskCancelled();
    auto* player = dynamic_cast<IPlayerGo*>(hero.Get());
    if (!player) throw std::logic_error("Game :: the player's unit can't be led by a player: " + hero->GetObject().GetName());
    SetLocalPlayer(player);
    // The spawn has activated him already; he rests until Run.
    player->Deactivate();
    OnWorldLoaded(*loadedWorld);
}

void Game::OnWorldLoaded(ILoadedWorld&) {
    // Needs _localPlayer, so SetLocalPlayer has to come first. The tracer is made here and
    // activated in Run.
    _heroPowerTracer = std::make_unique<HeroPowerTracer>("Message_HeroPowerUp", "Message_HeroPowerDown", _localPlayer->GetHeroStats(), _localUser ? &_localUser->GetInventory() : nullptr);
}

void Game::Run() {
    _isRunning = true;
    _localPlayer->Activate();
    if (_heroPowerTracer) _heroPowerTracer->Activate();
    (*OnRunEvent)();
}

void Game::Unload() {
    if (_isUnloaded) return;
    // Set before anything is taken down: a listener that calls Unload again returns at once, and
    // async spawns that arrive from now on are destroyed.
    _isUnloaded = true;
    _isLoaded = _isRunning = false;
    // First, since the hero's stats go with him.
    if (_heroPowerTracer) _heroPowerTracer->Deactivate();
    DespawnGameEntityAll(true);
    BattleUi::Get().OnGameUnloaded(*this);
    (*OnUnloadedEvent)();
    SetLocalPlayer(nullptr);
}

// ---- spawning

static Quat Tilt(Quat rotation) {
    // Replaces just the x angle: 10, 30, 90 degrees become -45, 30, 90, so that whatever the
    // caller asks for keeps the common tilt.
    const Vec3 angles = ToDegrees(rotation);
    return FromDegrees({DefaultEulerAngles.x, angles.y, angles.z});
}

WorldGameEntity& Game::SpawnGameEntity(const EntitySpawn& spawn, const Args* args) {
    return HandleGameEntitySpawned(spawn, EntityManager::NewEntity(spawn, &_world->GetObject()), args);
}

WorldGameEntity& Game::SpawnGameEntity(const EntitySpawn& spawn, Vec3 position, const Args* args) {
    return SpawnGameEntity(spawn, position, nullptr, args);
}

WorldGameEntity& Game::SpawnGameEntity(const EntitySpawn& spawn, Vec3 position, SceneObject* parent, const Args* args) {
    return SpawnGameEntity(spawn, position, DefaultRotation, parent, args);
}

WorldGameEntity& Game::SpawnGameEntity(const EntitySpawn& spawn, Vec3 position, Quat rotation, SceneObject* parent, const Args* args) {
    // A parent changes where the entity hangs, not where it belongs: it is listed in the World
    // either way.
    return HandleGameEntitySpawned(spawn, EntityManager::NewEntity(spawn, position, Tilt(rotation), parent ? parent : &_world->GetObject()), args);
}

// Static, with the game held in a Ref, because the game may be gone when the wait is over and
// HandleArrival has to be able to tell. Spawn and arguments are held by value so that they last as
// long as the coroutine.
Task<Ref<WorldGameEntity>> Game::SpawnGameEntityAsync(Ref<Game> game, EntitySpawn spawn, std::shared_ptr<const Args> args, OnSpawned onSpawned) {
    const Ref<WorldEntity> made = co_await EntityManager::NewEntityAsync(spawn, &game->_world->GetObject());
    co_return HandleArrival(game, spawn, made, args.get(), onSpawned);
}

Task<Ref<WorldGameEntity>> Game::SpawnGameEntityAsync(Ref<Game> game, EntitySpawn spawn, Vec3 position, std::shared_ptr<const Args> args, OnSpawned onSpawned) {
    return SpawnGameEntityAsync(std::move(game), std::move(spawn), position, DefaultRotation, nullptr, std::move(args), std::move(onSpawned));
}

Task<Ref<WorldGameEntity>> Game::SpawnGameEntityAsync(Ref<Game> game, EntitySpawn spawn, Vec3 position, Quat rotation, Ref<SceneObject> parent,
                                                      std::shared_ptr<const Args> args, OnSpawned onSpawned) {
    // Filled in before the wait, while the game is still there to ask for its World.
    if (!parent) parent = &game->_world->GetObject();
    const Ref<WorldEntity> made = co_await EntityManager::NewEntityAsync(spawn, position, Tilt(rotation), parent);
    co_return HandleArrival(game, spawn, made, args.get(), onSpawned);
}

Ref<WorldGameEntity> Game::HandleArrival(const Ref<Game>& game, const EntitySpawn& spawn, const Ref<WorldEntity>& made, const Args* args,
                                         const OnSpawned& onSpawned) {
    if (!game || game->_isUnloaded) {
        // Nobody else would end it, since it never got onto the World's list.
        if (made) made->Destroy();
        return nullptr;
    }
    // If nothing was made while the game goes on, this throws; it doesn't return null.
    WorldGameEntity& entity = game->HandleGameEntitySpawned(spawn, made, args);
    if (onSpawned) onSpawned(entity);
    return &entity;
}

// Brings a made entity into the battle. The order matters: Initialize gives it its game and id,
// AddGameEntity its place in the list, and so Activate and OnSpawned find both.
WorldGameEntity& Game::HandleGameEntitySpawned(const EntitySpawn& spawn, const Ref<WorldEntity>& made, const Args* args) {
    auto* entity = dynamic_cast<WorldGameEntity*>(made.Get());
    if (!entity) {
        if (made) made->Destroy();
        throw std::runtime_error("Game :: nothing that can fight comes of " + spawn.GetReferenceGo().guid.ToFieldText());
    }
    try {
        // A new id for each life, so that an EntityRef to the object's last one stays null.
        const int32_t instanceId = EntityManager::GetNewInstanceId();
        entity->Initialize(instanceId, this, args);
        _world->AddGameEntity(*entity);
        entity->Activate();
        // Whatever it met there may have ended it.
        if (entity->IsAlive(instanceId)) entity->OnSpawned();
    } catch (...) {
        // Half a unit would stand there for ever.
        entity->Destroy();
        throw;
    }
    // It may have left the battle already, if something ended it during Activate or OnSpawned.
    return *entity;
}

/// Whatever goes wrong with it: it doesn't stay.
static void End(WorldGameEntity& entity, bool immediate) {
    try {
        entity.Leave(immediate);
        // Leave returns early for one that is despawned already; if that one is still listed, it
        // is destroyed outright.
        if (entity.GetIndexInWorld() >= 0) entity.Destroy();
    } catch (...) {
        Log::CaughtError("DespawnGameEntityAll");
        // Goes to the object itself, since the entity's own way out has just thrown.
        entity.GetObject().Destroy();
    }
}

void Game::DespawnGameEntityAll(bool immediate) {
    // Whoever hears of a despawn may send others away, or call new ones; but not for ever.
    for (int round = 0; round < 10 && _world && _world->GetGameEntityCount() > 0; ++round) {
        // A copy, because each End changes the World's list, and of Refs, because ending one
        // entity may destroy others further on.
        std::vector<Ref<WorldGameEntity>> entities;
        for (WorldGameEntity* entity : _world->GetGameEntityAll()) entities.push_back(entity);
        // From the back, a removal mostly takes the last of the list, so that no other entity has
        // to move. Those with index -1 have left meanwhile and are passed over.
        for (auto entity = entities.rbegin(); entity != entities.rend(); ++entity) {
            if (*entity && (*entity)->GetIndexInWorld() >= 0) End(**entity, immediate);
        }
    }
    // What ten rounds haven't ended is just taken off the list, so that it keeps no pointer to
    // this World.
    if (_world) _world->ClearGameEntity();
}
