/*
 * Brings the player's state into the UserClient, from the server, from an old save on this device
 * or from the initial state. LoadAsync repeats its questions until the server has both given or
 * accepted a state and counted the connection, and only then returns. BorrowAsync asks once for
 * the state of another player and uploads nothing. LoadFromOldGameState only reads files, and
 * LoadAsync calls it when the server has answered that it holds nothing. Failures that the player
 * must know of leave as StartRefused with a text key.
 */
#include "startup/StoredGameState.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "framework/TestSwitches.h"
#include "game/GameMigrationIds.h"
#include "records/protocol/WelcomeMessages.h"
#include "records/state/OldGameState.h"
#include "records/state/StateJson.h"
#include "startup/StartRefused.h"
#include "state/CloudSaveServiceClient.h"
#include "state/GameStateReplicas.h"
#include "state/UserClient.h"

namespace StoredGameState {

/// The same question again and again, since a lost line comes back within ten seconds. Not for ever.
class Attempts {
public:
    explicit Attempts(CancelToken token) : _token(std::move(token)) {}

    // Not a coroutine itself: both checks throw at the call, before a second is spent waiting. The
    // deadline is looked at between attempts, so it doesn't cut off a question that is already
    // under way.
    Task<> WaitForNextAsync() const {
        _token.ThrowIfCancelled();
        if (Time::RealNow() > _end) throw StartRefused{"App_NetworkConnection_Failed"};
        return Delay(1.0, _token);
    }

private:
    CancelToken _token;
    // Set when the object is made, so the twenty seconds cover all attempts of one LoadAsync
    // together and not each one.
    double _end = Time::RealNow() + 20.0;
};

static void ForgetChanges() {
    GameStateReplicas::ClearReplica();
    GameStateReplicas::GetRequestedReplicas().clear();
}

Task<> LoadAsync(UserClient& user, const NewModels::VT_GameState& initial, EWelcomeResult welcome, CancelToken token) {
    CloudSaveServiceClient& cloud = CloudSaveServiceClient::GetInstance();
    std::optional<NewModels::VT_GameState> made;
    // Stays true until the fresh state has been uploaded. After that the rounds treat the server's
    // state like any other.
    bool beginsAnew = TestSwitches::Get().saveLoadTest == ESaveLoadTest::NewData;
    // Each continue below leads to the wait in the loop's head and then asks the server afresh.
    for (const Attempts attempts(token);; co_await attempts.WaitForNextAsync()) {
        const std::optional<LoadGameStateResponse> stored = co_await cloud.LoadGameStateAsync("");
        // No answer never means that there is no state.
        if (!stored) continue;
        if (!stored->Success || beginsAnew) {
            // To the server, whoever it couldn't recognise is a guest. He may well have a state.
            if (welcome != EWelcomeResult::Success) throw StartRefused{user.GetAuth().IsAuthenticated() ? "App_Account_OtherKey" : "App_NetworkConnection_Failed"};
            // Made once and kept over all attempts, so a repeated upload sends the same state
            // instead of building another.
            if (!made) {
                NewModels::VT_GameState first = beginsAnew ? initial : LoadFromOldGameState(user).value_or(initial);
                // The count goes on from the server's. With 7 stored there, the fresh state also
                // carries 7, passes the comparison below and is counted as 8. With the initial
                // state's own count it would look like a start on another device.
                if (beginsAnew) first.userStats.connectionCount = stored->GameState.userStats.connectionCount;
                user.LoadPersistentDataNew(first);
                // Read back from the user, so that what is uploaded is the state as he holds it
                // after loading.
                made = user.GetPersistentDataNew();
            }
            // Those of an earlier run belong to the state that goes now.
            if (beginsAnew) ForgetChanges();
            const std::optional<SaveGameStateResponse> saved = co_await cloud.SaveGameStateAsync(*made);
            if (!saved || saved->Result != ESaveGameStateResult::Success) continue;
            beginsAnew = false;
        }
        // In the round of the upload, stored is still the answer from before it. If that said
        // there was no state, its count means nothing and the uploaded state's is used.
        const int32_t connectionCount = (stored->Success ? stored->GameState : *made).userStats.connectionCount;
        // He has begun on another device in the same second, and goes on there.
        if (made && made->userStats.connectionCount != connectionCount) throw StartRefused{"App_NetworkConnection_Failed"};
        if (!co_await cloud.CountConnectionAsync(connectionCount + 1)) continue;
        // A state made here was loaded into the user before its upload, so only one that came from
        // the server is loaded now.
        if (!made) user.LoadPersistentDataNew(stored->GameState);
        co_return;
    }
}

Task<> BorrowAsync(UserClient& user, const TestSwitches& test) {
    CloudSaveServiceClient& cloud = CloudSaveServiceClient::GetInstance();
    std::optional<NewModels::VT_GameState> state;
    if (test.saveLoadTest == ESaveLoadTest::LoadServerData) {
        const std::optional<LoadGameStateResponse> stored = co_await cloud.LoadGameStateAsync(test.testUserNickname);
        if (stored && stored->Success) state = stored->GameState;
    } else {
        const std::optional<LoadOldGameStateResponse> stored = co_await cloud.LoadOldGameStateAsync(test.testUserNickname);
        // The old form needs the migration ids to become the new one, as in LoadFromOldGameState.
        if (stored && stored->Success) state = NewModels::VT_GameState::From(stored->GameState, GetGameMigrationIds());
    }
    if (!state) {
        Log::Error("BorrowAsync :: the server gives no state of \"" + test.testUserNickname + "\"; it has to run with --dev");
        throw StartRefused{"App_NetworkConnection_Failed"};
    }
    user.LoadPersistentDataNew(*state);
    user.GetAuth().SetNickname(test.testUserNickname);
}

std::optional<NewModels::VT_GameState> LoadFromOldGameState(const UserClient& user) {
    const DataPersistenceManager& files = DataPersistenceManager::GetInstance();
    const std::string file = user.GetPersistentDataPath();
    const std::string backup = files.GetBackupName(file);
    if (!files.IsFileExists(file) && !files.IsFileExists(backup)) return std::nullopt;
    std::optional<NewModels::VT_GameState> incomplete;
    // The file itself comes before its backup. The first one read without a skipped part is
    // returned at once, and an exception from one only leads on to the other.
    for (const std::string& name : {file, backup}) {
        const std::optional<std::string> text = files.LoadFromFile(name);
        if (!text) continue;
        try {
            // Counts what the reader had to leave out. A state with gaps is held back until the
            // other file has been tried, and of two with gaps the first is kept.
            int skipped = 0;
            NewModels::VT_GameState state = NewModels::VT_GameState::From(ReadStateJson<Models::VT_GameState>(*text, &skipped), GetGameMigrationIds());
            if (skipped == 0) return state;
            // The other file may be whole.
            if (!incomplete) incomplete = std::move(state);
        } catch (const std::exception&) {
            Log::CaughtError("LoadFromOldGameState");
        }
    }
    if (incomplete) return incomplete;
    // Reached only when at least one of the files is there but neither gave a state. Returning
    // nothing would make LoadAsync start him on the initial one.
    throw StartRefused{"App_OldSave_Unreadable"};
}

}
