/*
 * Makes the game for a stage from the class name in the game data, binds it to the local user and
 * to the level's cameras and world, and loads it. Setup publishes the global data first and then
 * reads the unit stats back out of it. The manager owns the game, and callers get a Ref.
 */
#include "battle/game/GameManager.h"

#include "battle/game/Game.h"
#include "battle/game/GameData.h"
#include "battle/game/GameSceneController.h"
#include "battle/game/GlobalGameData.h"
#include "progression/stats/UnitStatManager.h"
#include "records/values/ObjectFactory.h"
#include "state/UserClient.h"

#include <stdexcept>

GameManager::GameManager() = default;
GameManager::~GameManager() = default;

void GameManager::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("gameData", _gameData);
}

void GameManager::Setup() {
    Game::Setup(_gameData->GetGlobalGameData());
    UnitStatManager::Setup(Game::GetGlobalGameData()->GetUnitStats());
}

std::unique_ptr<Game> GameManager::NewGame(std::string_view className) const {
    std::unique_ptr<Game> game = ObjectFactory::NewObject<Game>(className);
    if (!game) throw std::runtime_error("GameManager :: there is no kind of game called " + std::string(className));
    game->Initialize(*_gameData);
    return game;
}

Task<Ref<Game>> GameManager::LoadGameAsync(Ref<ILoadedWorld> loadedWorld, bool autoRun) {
    // The new game is made before the last one is destroyed: if NewGame throws, the last one
    // stays.
    _game = NewGame(_gameData->GetGameClassName());
    const GameSceneController& level = GameSceneController::GetInstance();
    _game->AddUser(UserClient::GetLocal());
    _game->SetCameras(level.GetCameras());
    _game->SetWorld(level.GetWorld());
    // Held across the wait, since _game may have been replaced by another load when this one
    // resumes.
    const Ref<Game> game = _game.get();
    co_await game->LoadAsync(loadedWorld, autoRun);
    co_return game;
}

void GameManager::UnloadGame() {
    StopAllRoutines();
    if (_game) _game->Unload();
}
