/*
 * Keeps the state that the player was loaded with and builds what is written from it.
 * LoadPersistentDataNew comes first and fills the pieces, then Activate brings them to life and
 * registers the player for saving. A written state starts as a copy of the loaded one, over which
 * the header and the pieces put their present values. The old form is converted from that result.
 */
#include "state/UserClient.h"

#include "engine/core/JsonFields.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "net/services/GamerServiceManagerClient.h"
#include "records/state/Migration.h"
#include "records/state/OldGameState.h"
#include "state/GameStateHeader.h"
#include "state/PlayedDays.h"
#include "state/StoredTime.h"

#include <filesystem>

UserClient* UserClient::GetLocal() {
    // The cast also gives null when the local user is of another class.
    return GamerServiceManagerClient::HasInstance() ? dynamic_cast<UserClient*>(GamerServiceManagerClient::GetInstance().GetLocalUser()) : nullptr;
}

bool UserClient::IsLocalActive() {
    const UserClient* user = GetLocal();
    return user && user->_isActive;
}

void UserClient::SetPlayer(Ref<IPlayerGo> player) { _playerGo = std::move(player); }

void UserClient::LoadPersistentDataNew(const NewModels::VT_GameState& state) {
    PlayedDays::Begin(StoredTime::Read(state.contents.offlineRewards.lastTracedTime, "UserClient"));
    _loadedState = state;
    _pieces.LoadPersistentDataNew(state);
}

void UserClient::Activate() {
    User::Activate();
    GameStateHeader::Refresh();
    _pieces.Activate();
    if (DataPersistenceManager::HasInstance()) DataPersistenceManager::GetInstance().RegisterSavable(this);
    // Set last, so that IsLocalActive stays false while the pieces are still being activated.
    _isActive = true;
}

NewModels::VT_GameState UserClient::GetPersistentDataNew() const {
    // A copy, so that _loadedState stays as it was loaded and fields that nobody overwrites keep
    // their loaded values.
    NewModels::VT_GameState state = _loadedState;
    UpdatePersistentDataNew(state);
    return state;
}

void UserClient::UpdatePersistentDataNew(NewModels::VT_GameState& state) const {
    GameStateHeader::UpdatePersistentDataNew(state.header);
    _pieces.UpdatePersistentDataNew(state);
}

std::string UserClient::GetPersistentDataPath() const {
    return (std::filesystem::path(_settings.persistentDataBasePath) / DataPersistenceManager::RequirePathSegment(GetAuth().GetUid()) / _settings.gameStateFileName).string();
}

std::string UserClient::GetPersistentData() const {
    auto state = Models::VT_GameState::From(GetPersistentDataNew(), GetMigrationIds());
    // Set after the conversion, so the nickname of the sign-in replaces whatever the conversion
    // put there.
    state.auth.nickname = GetAuth().GetNickname();
    GameStateHeader::UpdatePersistentData(state);
    return ToJson(state, 4);
}
