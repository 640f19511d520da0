/*
 * Holds what one player owns and has reached, split into parts that each load, activate and write
 * back their own section of the game state. The order is loading, then Activate, and after that
 * the state can be gathered for saving at any time. The loaded state is kept as the base for each
 * save. GetPersistentDataNew gives the new form, and GetPersistentData turns that into the older
 * model and then into JSON.
 */
#include "state/UserClient.h"

#include "app/settings/GameSettings.h"
#include "app/startup/GameMigrationIds.h"
#include "battle/units/IPlayerGo.h"
#include "content/ContentProgresses.h"
#include "engine/core/JsonFields.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "net/services/GamerServiceManagerClient.h"
#include "progression/enemies/EnemyCollection.h"
#include "progression/hero/Hero.h"
#include "progression/hero/PlayerData.h"
#include "progression/hero/UserStats.h"
#include "progression/items/Inventory.h"
#include "stages/progress/StageProgresses.h"
#include "stages/progress/WorldProgresses.h"
#include "state/GameStateHeader.h"
#include "state/records/OldGameState.h"

#include <filesystem>

// Null without the services, without a local user, and also when the local user is of another
// type, as the dynamic_cast then fails.
UserClient* UserClient::GetLocal() {
    return GamerServiceManagerClient::HasInstance() ? dynamic_cast<UserClient*>(GamerServiceManagerClient::GetInstance().GetLocalUser()) : nullptr;
}

bool UserClient::IsLocalActive() {
    const UserClient* user = GetLocal();
    return user && user->_isActive;
}

// The parts get a reference to a user that is still being built, so their constructors can't count
// on parts that are made after them.
UserClient::UserClient(UserSettings settings, const PlayerData& playerData)
    : _settings(std::move(settings)), _playerData(playerData), _inventory(std::make_unique<Inventory>(playerData.GetInventorySettings(), *this)), _hero(std::make_unique<Hero>(*this)),
      _worldProgresses(std::make_unique<WorldProgresses>(*this)), _stageProgresses(std::make_unique<StageProgresses>(*this)),
      _contentProgresses(std::make_unique<ContentProgresses>(*this)), _enemyCollection(std::make_unique<EnemyCollection>(*this)),
      _gameSettings(std::make_unique<GameSettings>(*this)), _userStats(std::make_unique<UserStats>(*this)) {}

// Stands here because a unique_ptr needs the full type of what it deletes, and the parts' headers
// are included above.
UserClient::~UserClient() = default;

void UserClient::SetPlayer(IPlayerGo* player) { _playerGo = player; }

void UserClient::LoadPersistentDataNew(const NewModels::VT_GameState& state) {
    // Kept whole, so that what none of the parts writes survives the next save. This class doesn't
    // touch deathTree, for one, and its own update hands that back as it was loaded.
    _loadedState = state;
    _inventory->LoadPersistentDataNew(state.inventory);
    _hero->LoadPersistentDataNew(state.hero);
    _worldProgresses->LoadPersistentDataNew(state.worlds);
    _stageProgresses->LoadPersistentDataNew(state.stages);
    _enemyCollection->LoadPersistentDataNew(state.collections.enemyCollection);
    _gameSettings->LoadPersistentDataNew(state.gameSettings);
    _userStats->LoadPersistentDataNew(state.userStats);
    _contentProgresses->LoadPersistentDataNew(state.contents);
}

void UserClient::Activate() {
    User::Activate();
    GameStateHeader::Refresh();
    _inventory->Activate();
    _hero->Activate();
    _worldProgresses->Activate();
    _stageProgresses->Activate();
    _userStats->Activate();
    _contentProgresses->Activate();
    _enemyCollection->Activate();
    _gameSettings->Activate();
    // Registered after the parts are active, so that they are ready when they are asked for
    // something to save.
    if (DataPersistenceManager::HasInstance()) DataPersistenceManager::GetInstance().RegisterSavable(this);
    // Set last: a part that asks IsLocalActive during its own activation still gets false.
    _isActive = true;
}

NewModels::VT_GameState UserClient::GetPersistentDataNew() const {
    // Works on a copy, so _loadedState stays as it came from loading, however often the state is
    // gathered.
    NewModels::VT_GameState state = _loadedState;
    UpdatePersistentDataNew(state);
    return state;
}

void UserClient::UpdatePersistentDataNew(NewModels::VT_GameState& state) const {
    GameStateHeader::UpdatePersistentDataNew(state.header);
    _inventory->UpdatePersistentDataNew(state.inventory);
    _hero->UpdatePersistentDataNew(state.hero);
    _worldProgresses->UpdatePersistentDataNew(state.worlds);
    _stageProgresses->UpdatePersistentDataNew(state.stages);
    _enemyCollection->UpdatePersistentDataNew(state.collections.enemyCollection);
    _gameSettings->UpdatePersistentDataNew(state.gameSettings);
    _userStats->UpdatePersistentDataNew(state.userStats);
    _contentProgresses->UpdatePersistentDataNew(state.contents);
}

std::string UserClient::GetPersistentDataPath() const {
    // The uid becomes a folder between base and file name, which keeps players with different uids
    // apart. It has to pass RequirePathSegment first, since an absolute path on the right of /
    // would replace the base.
    return (std::filesystem::path(_settings.persistentDataBasePath) / DataPersistenceManager::RequirePathSegment(GetAuth().GetUid()) / _settings.gameStateFileName).string();
}

std::string UserClient::GetPersistentData() const {
    auto state = Models::VT_GameState::From(GetPersistentDataNew(), GetGameMigrationIds());
    // Nickname and header are written after the conversion, over whatever it put there.
    state.auth.nickname = GetAuth().GetNickname();
    GameStateHeader::UpdatePersistentData(state);
    return ToJson(state, 4);
}
