#pragma once

#include "framework/persistence/ISavable.h"
#include "net/User.h"
#include "state/records/GameState.h"

#include <memory>

class ContentProgresses;
class EnemyCollection;
class GameSettings;
class Hero;
class IPlayerGo;
class Inventory;
class PlayerData;
class StageProgresses;
class UserStats;
class WorldProgresses;

/// Where the player's save of the old form lies.
struct UserSettings {
    /// Below the folder of persistent data.
    std::string persistentDataBasePath;
    std::string gameStateFileName;

    void Fields(FieldVisitor& fields) { fields("persistentDataBasePath", persistentDataBasePath)("gameStateFileName", gameStateFileName); }
};

/// The signed-in player: everything that he owns and grows hangs from here. It lives from the start of the program to
/// its end; the state is loaded into it once, then it is activated, and from then on each piece reports its changes.
///
/// The classes of these pieces stand on many floors; the one file that knows them all is in app/startup.
class UserClient : public User, public ISavable {
public:
    /// The one who plays here; none before the start-up has made him.
    static UserClient* GetLocal();
    /// He has his things, and they can be used.
    static bool IsLocalActive();

    UserClient(UserSettings settings, const PlayerData& playerData);
    ~UserClient() override;

    const PlayerData& GetPlayerData() const { return _playerData; }
    Inventory& GetInventory() const { return *_inventory; }
    Hero& GetHero() const { return *_hero; }
    WorldProgresses& GetWorldProgresses() const { return *_worldProgresses; }
    StageProgresses& GetStageProgresses() const { return *_stageProgresses; }
    ContentProgresses& GetContentProgresses() const { return *_contentProgresses; }
    EnemyCollection& GetEnemyCollection() const { return *_enemyCollection; }
    GameSettings& GetGameSettings() const { return *_gameSettings; }
    UserStats& GetUserStats() const { return *_userStats; }

    /// His unit in the running battle; none between two.
    IPlayerGo* GetPlayerGo() const { return _playerGo.Get(); }
    void SetPlayer(IPlayerGo* player);

    /// Once, before Activate. What this program doesn't know of it is kept, and goes into every state that is written.
    virtual void LoadPersistentDataNew(const NewModels::VT_GameState& state);
    void Activate() override;
    bool IsActive() const { return _isActive; }

    /// The whole state as it is now.
    NewModels::VT_GameState GetPersistentDataNew() const;

    /// Where his save of the old form lies. Only after the sign-in.
    std::string GetPersistentDataPath() const override;
    /// His state in that form, for tools: the game itself keeps it on the server.
    std::string GetPersistentData() const override;

protected:
    /// Each piece writes itself into the state as it was loaded.
    virtual void UpdatePersistentDataNew(NewModels::VT_GameState& state) const;

private:
    UserSettings _settings;
    const PlayerData& _playerData;
    std::unique_ptr<Inventory> _inventory;
    std::unique_ptr<Hero> _hero;
    std::unique_ptr<WorldProgresses> _worldProgresses;
    std::unique_ptr<StageProgresses> _stageProgresses;
    std::unique_ptr<ContentProgresses> _contentProgresses;
    std::unique_ptr<EnemyCollection> _enemyCollection;
    std::unique_ptr<GameSettings> _gameSettings;
    std::unique_ptr<UserStats> _userStats;
    Ref<IPlayerGo> _playerGo;
    NewModels::VT_GameState _loadedState;
    bool _isActive = false;
};
