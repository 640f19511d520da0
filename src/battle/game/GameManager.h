#pragma once

#include "engine/core/Task.h"
#include "framework/Singleton.h"

#include <memory>
#include <string_view>

class Game;
class GameData;
class ILoadedWorld;

/// Keeps the game that is played, and makes a new one for each stage. Whoever leads the stages calls it:
///
///     GameManager::GetInstance().UnloadGame();
///     const Ref<Game> game = co_await GameManager::GetInstance().LoadGameAsync(&world, true);
///     game->Run();
class GameManager final : public Singleton<GameManager> {
public:
    GameManager();
    ~GameManager() override;

    /// Once, before the first game.
    void Setup();

    /// None before the first one. Afterwards it is the last one, also when that is unloaded or was loaded only halfway.
    Game* GetGame() const { return _game.get(); }
    /// Who calls it also runs the game, whatever `autoRun` says; some kinds of game prepare for it.
    Task<Ref<Game>> LoadGameAsync(Ref<ILoadedWorld> loadedWorld, bool autoRun);
    void UnloadGame();

    void Fields(FieldVisitor& fields) override;

private:
    std::unique_ptr<Game> NewGame(std::string_view className) const;

    const GameData* _gameData = nullptr;
    std::unique_ptr<Game> _game;
};
