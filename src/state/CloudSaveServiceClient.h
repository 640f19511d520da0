#pragma once

#include "engine/core/Async.h"
#include "net/PendingRequest.h"
#include "net/services/CloudSaveService.h"
#include "records/protocol/CloudSaveMessages.h"
#include "records/protocol/WelcomeMessages.h"
#include "records/state/Replicas.h"
#include "state/UnsentChanges.h"

#include <functional>
#include <limits>

/// Keeps the server's copy of the player's state current. Changes go up every second, and again until the server has
/// them; the whole state goes up when the server has none, when a lost line is back, and when the player asks for it.
///
/// The start-up loads the state, or saves a new one, and counts the connection on the same line. It repeats that until it
/// succeeds: no answer never means that there is no state. Then it says whose state it is with SetGameStateSource. From
/// there on a line that comes back is seen to here.
class CloudSaveServiceClient final : public GamerServiceClientT<CloudSaveServiceClient, CloudSaveService, CloudSaveSettingsSo> {
public:
    /// The server has kept what was sent.
    inline static SharedState<Event<>> OnSavedEvent;

    CloudSaveServiceClient();
    ~CloudSaveServiceClient() override;

    void Activate() override;

    using GameStateSource = std::function<NewModels::VT_GameState()>;
    void SetGameStateSource(GameStateSource getGameState);
    /// The player's state as it is now. Only when it has a source.
    NewModels::VT_GameState GetGameState() const { return _getGameState(); }

    int32_t GetSaveReplicaInterval() const { return 1000; }
    /// Uploads the changes, later in this frame or in the next one: what the running call still changes goes with them.
    /// Asked for where a change must reach the server at once.
    void SaveReplica();

    bool IsTimeToSaveGameState() const;
    /// These give nothing when the server can't be asked or doesn't answer in time. Whoever asks for the same thing
    /// meanwhile gets the same answer.
    Task<std::optional<SaveGameStateResponse>> SaveGameStateAsync(NewModels::VT_GameState gameState);
    /// An empty nickname is the player himself.
    Task<std::optional<LoadGameStateResponse>> LoadGameStateAsync(std::string nickname);
    Task<std::optional<LoadOldGameStateResponse>> LoadOldGameStateAsync(std::string nickname);
    /// For the start-up. True when the server knows that the player is here for this time. Another device that starts
    /// meanwhile cuts the line, and has counted first: then the state has to be loaded again.
    Task<bool> CountConnectionAsync(int32_t connectionCount);

    void RequestSaveGameState(const NewModels::VT_GameState& gameState);
    void RequestSaveReplica(ReplicaMap& replicas);
    void RequestLoadGameState(const std::string& nickname);
    void RequestLoadOldGameState(const std::string& nickname);

private:
    void HandleWelcome(EWelcomeResult result);
    void HandleDisconnected();
    void HandleFocusLost();
    /// A line may be dead long before anybody knows. The program could be killed meanwhile.
    void HandleSilence();
    void KeepUnsent();
    /// Sees to it that both sides have the same state before any change is sent on a new line.
    Task<> ResumeAsync();
    void HandlePlayedElsewhere();
    int32_t GetConnectionCount() const { return GetGameState().userStats.connectionCount; }

    Task<std::optional<SaveGameStateResponse>> SaveWholeAsync(NewModels::VT_GameState gameState);
    bool CanUpload() const;
    void Upload();

    void HandleSaveGameStateResponse(const std::optional<SaveGameStateResponse>& response);
    void HandleLoadGameStateResponse(std::optional<LoadGameStateResponse> response);
    void HandleSaveReplicaResponse();

    const Ref<CloudSaveServiceClient> _self;
    GameStateSource _getGameState;
    UnsentChanges _unsent;
    UnsentChanges::Progress _uploaded;

    /// Counts the lines, so that what began on an earlier one is recognised.
    int _line = 0;
    /// The server has spoken to this line's client.
    bool _isWelcome = false;
    /// The server's state is the player's, but for the changes that are sent.
    bool _isInStep = false;

    PendingRequest<SaveGameStateResponse> _save;
    PendingRequest<LoadGameStateResponse> _load;
    std::string _loadedNickname;
    PendingRequest<LoadOldGameStateResponse> _loadOld;
    PendingRequest<SaveReplicaResponse> _count;
    /// In game time.
    double _lastSaveGameStateRequestTime = std::numeric_limits<float>::lowest();

    /// How often the last changes have waited.
    int _patience = 0;
    /// So many intervals have passed since all that was sent was confirmed.
    int _silence = 0;
    std::optional<CancelSource> _scheduledSaveGameStateCts;
    Subscriptions _subscriptions;
};
