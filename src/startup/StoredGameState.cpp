#include "startup/StoredGameState.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "records/protocol/WelcomeMessages.h"
#include "records/state/OldGameState.h"
#include "startup/GameMigrationIds.h"
#include "startup/StartRefused.h"
#include "state/CloudSaveServiceClient.h"
#include "state/UserClient.h"

namespace StoredGameState {

/// The same question again and again, since a lost line comes back within ten seconds. Not for ever.
class Attempts {
public:
    explicit Attempts(CancelToken token) : _token(std::move(token)) {}

    Task<> WaitForNextAsync() const {
        _token.ThrowIfCancelled();
        if (Time::RealNow() > _end) throw StartRefused{"App_NetworkConnection_Failed"};
        return Delay(1.0, _token);
    }

private:
    CancelToken _token;
    double _end = Time::RealNow() + 20.0;
};

// No answer never means that there is no state.
static Task<LoadGameStateResponse> AskServerAsync(CancelToken token) {
    const Attempts attempts(token);
    while (true) {
        std::optional<LoadGameStateResponse> response = co_await CloudSaveServiceClient::GetInstance().LoadGameStateAsync("");
        if (response) co_return std::move(*response);
        co_await attempts.WaitForNextAsync();
    }
}

static Task<> UploadAsync(NewModels::VT_GameState state, CancelToken token) {
    const Attempts attempts(token);
    while (true) {
        const std::optional<SaveGameStateResponse> response = co_await CloudSaveServiceClient::GetInstance().SaveGameStateAsync(state);
        if (response && response->Result == ESaveGameStateResult::Success) co_return;
        co_await attempts.WaitForNextAsync();
    }
}

Task<> LoadAsync(UserClient& user, const NewModels::VT_GameState& initial, EWelcomeResult welcome, CancelToken token) {
    const LoadGameStateResponse stored = co_await AskServerAsync(token);
    if (stored.Success) {
        user.LoadPersistentDataNew(stored.GameState);
        co_return;
    }
    // To the server, whoever it couldn't recognise is a guest. He may well have a state.
    if (welcome != EWelcomeResult::Success) throw StartRefused{"App_NetworkConnection_Failed"};
    user.LoadPersistentDataNew(LoadFromOldGameState(user).value_or(initial));
    co_await UploadAsync(user.GetPersistentDataNew(), token);
}

std::optional<NewModels::VT_GameState> LoadFromOldGameState(const UserClient& user) {
    const DataPersistenceManager& files = DataPersistenceManager::GetInstance();
    const std::string file = user.GetPersistentDataPath();
    const std::string backup = files.GetBackupName(file);
    if (!files.IsFileExists(file) && !files.IsFileExists(backup)) return std::nullopt;
    for (const std::string& name : {file, backup}) {
        const std::optional<std::string> text = files.LoadFromFile(name);
        if (!text) continue;
        try {
            return NewModels::VT_GameState::From(Models::VT_GameState::FromJsonObject(*text), GetGameMigrationIds());
        } catch (const std::exception&) {
            Log::CaughtError("LoadFromOldGameState");
        }
    }
    throw StartRefused{"App_OldSave_Unreadable"};
}

}
