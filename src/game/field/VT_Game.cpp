/*
 * Adds the death tree to the course of a game. Loading lets the base load the world, then spawns
 * the tree, links it to the hero and leaves it inactive. Run activates the tree and its power
 * tracer before the base game starts, and Unload stops the tracer before the base clears up.
 */
#include "game/field/VT_Game.h"

#include "app/settings/GameSettings.h"
#include "app/settings/IGameView.h"
#include "game/field/VT_WorldPlayer.h"
#include "game/field/WorldDeathTree.h"
#include "game/stages/VT_StageGenerator.h"
#include "game/tree/DeathTreePowerTracer.h"
#include "stages/progress/WorldProgress.h"
#include "stages/worlds/WorldData.h"
#include "state/UserClient.h"

#include <stdexcept>

VT_Game::VT_Game() = default;
VT_Game::~VT_Game() = default;

Task<> VT_Game::LoadWorldAsync(Ref<ILoadedWorld> loadedWorld) {
    co_await Game::LoadWorldAsync(loadedWorld);
    co_await LoadDeathTreeAsync(loadedWorld);
    if (const UserClient* user = GetLocalUser()) IGameView::Get().SetCameraFollowMode(user->GetGameSettings().GetCameraFollowMode());
}

Task<> VT_Game::LoadDeathTreeAsync(Ref<ILoadedWorld> loadedWorld) {
    const auto* world = dynamic_cast<const WorldProgress*>(loadedWorld.Get());
    const auto* settings = world ? dynamic_cast<const VT_StageSettings*>(&world->GetData().GetStageGenerator().GetStageData()) : nullptr;
    const UserClient* user = GetLocalUser();
    // Worlds with other stage settings or no valid tree spawn, and games without a local user, go
    // on without a tree. Run and Unload therefore check for it.
    if (!settings || !settings->deathTreeSpawn.entitySpawn.IsValid() || !user) co_return;

    const WorldSpawnData& spawn = settings->deathTreeSpawn;
    // Held as a Ref because the spawn below waits, and checked again after it.
    const Ref<VT_WorldPlayer> hero = dynamic_cast<VT_WorldPlayer*>(GetLocalPlayer());
    const Ref<WorldGameEntity> tree = co_await SpawnGameEntityAsync(this, spawn.entitySpawn, spawn.position, std::make_shared<DeathTreeInitializationArgs>(user->Get<DeathTree>(), hero.Get()));
    // A spawn that yields nothing counts as a cancelled load, while an entity of the wrong type is
    // a logic error in the content.
    if (!tree) throw TaskCancelled();
    _deathTree = dynamic_cast<WorldDeathTree*>(tree.Get());
    if (!_deathTree) throw std::logic_error("VT_Game :: this is no death tree: " + tree->GetObject().GetName());
    if (hero) hero->SetDeathTree(_deathTree.Get());
    // Keeps the tree still between loading and Run.
    _deathTree->Deactivate();
    // Made last, since it needs the stats of the spawned tree.
    _deathTreePowerTracer = std::make_unique<DeathTreePowerTracer>("Message_DeathTreePowerUp", "Message_DeathTreePowerDown", _deathTree->GetDeathTreeStats());
}

void VT_Game::Run() {
    if (_deathTree) _deathTree->Activate();
    if (_deathTreePowerTracer) _deathTreePowerTracer->Activate();
    Game::Run();
}

void VT_Game::Unload() {
    // First, since the tree's stats go with it.
    if (_deathTreePowerTracer) _deathTreePowerTracer->Deactivate();
    Game::Unload();
}
