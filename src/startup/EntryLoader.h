#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Async.h"
#include "framework/addressables/AddressablesLoadArgs.h"
#include "state/UserClient.h"

class ContentSettings;
class DataPersistenceSettings;
class GamerServicesSettingsSo;
class HeroManagerSettings;
class ItemManagerSettings;
class MenuCollectionData;
class NetworkClientSettings;
class PlayerData;
class SettingManagerSettings;
class WorldManagerSettings;

/// Leads the program from its first level to the running game. It names the settings of everybody who is made on the
/// way; the game's own loader derives from it and says in which order.
class EntryLoader : public Asset {
public:
    /// Goes through the load states up to LoadComplete. Cancelled quietly.
    virtual Task<> LoadAsync(CancelToken token) const { co_return; }
    /// The player has pressed the start button: the battle begins, as soon as he has a name. Does nothing at any other
    /// time.
    void FinishLoad() const;

    void Fields(FieldVisitor& fields) override;

protected:
    UserSettings _userSettings;
    const DataPersistenceSettings* _dataPersistenceSettings = nullptr;
    const SettingManagerSettings* _settingManagerSettings = nullptr;
    const GamerServicesSettingsSo* _gamerServicesSettings = nullptr;
    const NetworkClientSettings* _networkClientSettings = nullptr;
    const PlayerData* _playerData = nullptr;
    const HeroManagerSettings* _heroSettings = nullptr;
    const ItemManagerSettings* _itemSettings = nullptr;
    const WorldManagerSettings* _worldSettings = nullptr;
    std::vector<const ContentSettings*> _contentSettings;
    const MenuCollectionData* _menuCollection = nullptr;
    /// What every level needs.
    std::vector<AddressablesLoadArgs> _commonLoadArgs;
    /// The screen over the battle.
    std::vector<AddressablesLoadArgs> _uiGameLoadArgs;
    /// Only for a player who is still learning.
    std::vector<AddressablesLoadArgs> _tutorialLoadArgs;

private:
    void RunGame() const;
};
