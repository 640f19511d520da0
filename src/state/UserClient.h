#pragma once

#include "framework/persistence/ISavable.h"
#include "net/User.h"
#include "records/state/GameState.h"
#include "state/Pieces.h"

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
struct MigrationIds;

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
/// The classes of these pieces stand on many floors. Whoever makes the game's own player, VT_UserClient, has the list.
class UserClient : public User, public ISavable {
public:
    /// The one who plays here; none before the start-up has made him.
    static UserClient* GetLocal();
    /// He has his things, and they can be used.
    static bool IsLocalActive();

    const PlayerData& GetPlayerData() const { return _playerData; }

    /// What he has of any feature: Get<DeathTree>().
    template <class T>
    T& Get() const { return _pieces.Get<T>(); }
    // Some that many ask for.
    Inventory& GetInventory() const { return Get<Inventory>(); }
    Hero& GetHero() const { return Get<Hero>(); }
    WorldProgresses& GetWorldProgresses() const { return Get<WorldProgresses>(); }
    StageProgresses& GetStageProgresses() const { return Get<StageProgresses>(); }
    ContentProgresses& GetContentProgresses() const { return Get<ContentProgresses>(); }
    EnemyCollection& GetEnemyCollection() const { return Get<EnemyCollection>(); }
    GameSettings& GetGameSettings() const { return Get<GameSettings>(); }
    UserStats& GetUserStats() const { return Get<UserStats>(); }

    /// His unit in the running battle; none between two.
    IPlayerGo* GetPlayerGo() const { return _playerGo.Get(); }
    void SetPlayer(Ref<IPlayerGo> player);

    /// Once, before Activate. What this program doesn't know of it is kept, and goes into every state that is written.
    void LoadPersistentDataNew(const NewModels::VT_GameState& state);
    void Activate() override;
    bool IsActive() const { return _isActive; }

    /// The whole state as it is now.
    NewModels::VT_GameState GetPersistentDataNew() const;

    /// Where his save of the old form lies. Only after the sign-in.
    std::string GetPersistentDataPath() const override;
    /// His state in that form, for tools: the game itself keeps it on the server.
    std::string GetPersistentData() const override;

protected:
    UserClient(UserSettings settings, const PlayerData& playerData) : _settings(std::move(settings)), _playerData(playerData) {}

    /// For his state in the old form: the content that it names in another way.
    virtual MigrationIds GetMigrationIds() const = 0;

    Pieces<NewModels::VT_GameState> _pieces;

private:
    /// Each piece writes itself into the state as it was loaded.
    void UpdatePersistentDataNew(NewModels::VT_GameState& state) const;

    UserSettings _settings;
    const PlayerData& _playerData;
    Ref<IPlayerGo> _playerGo;
    NewModels::VT_GameState _loadedState;
    bool _isActive = false;
};
