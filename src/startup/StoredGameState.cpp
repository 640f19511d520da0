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

Task<> LoadAsync(UserClient& user, const NewModels::VT_GameState& initial, EWelcomeResult welcome, CancelToken token) {
    CloudSaveServiceClient& cloud = CloudSaveServiceClient::GetInstance();
    std::optional<NewModels::VT_GameState> made;
    for (const Attempts attempts(token);; co_await attempts.WaitForNextAsync()) {
        const std::optional<LoadGameStateResponse> stored = co_await cloud.LoadGameStateAsync("");
        // No answer never means that there is no state.
        if (!stored) continue;
        if (!stored->Success) {
            // To the server, whoever it couldn't recognise is a guest. He may well have a state.
            if (welcome != EWelcomeResult::Success) throw StartRefused{"App_NetworkConnection_Failed"};
            if (!made) {
                user.LoadPersistentDataNew(LoadFromOldGameState(user).value_or(initial));
                made = user.GetPersistentDataNew();
            }
            const std::optional<SaveGameStateResponse> saved = co_await cloud.SaveGameStateAsync(*made);
            if (!saved || saved->Result != ESaveGameStateResult::Success) continue;
        }
        const int32_t connectionCount = (stored->Success ? stored->GameState : *made).userStats.connectionCount;
        // He has begun on another device in the same second, and goes on there.
        if (made && made->userStats.connectionCount != connectionCount) throw StartRefused{"App_NetworkConnection_Failed"};
        if (!co_await cloud.CountConnectionAsync(connectionCount + 1)) continue;
        if (!made) user.LoadPersistentDataNew(stored->GameState);
        co_return;
    }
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
