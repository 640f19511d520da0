/*
 * Keeps the player's state in step with the server over a line that may break. While _isInStep
 * holds, changes gathered in GameStateReplicas go up on a timer. A lost line clears it; on the
 * next one a running game loads the server's state, compares it and saves its own whole before
 * changes flow again. Callers await answers through _save, _load, _loadOld and _count, which a
 * lost line completes with nothing. What may not have arrived is kept in _unsent and put into the
 * first state loaded. Activate has to come before any request, as it registers the answers.
 */
#include "state/CloudSaveServiceClient.h"

#include "engine/core/TaskQueue.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "framework/Scheduler.h"
#include "framework/ui/GameUi.h"
#include "net/IApplication.h"
#include "net/NetworkManagerClient.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/User.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"
#include "state/GiftRequests.h"
#include "state/PatientChanges.h"

static constexpr double SecondsBetweenAttempts = 1.0;
// Of the intervals at which what can't wait is saved.
static constexpr int LongestPatience = 10;
static constexpr int LongestSilence = 3;

static bool IsConnected() { return NetworkManagerClient::GetInstance().IsConnected(); }

// Posted tasks copy this handle and test it first, as the client may be gone by the time they run.
CloudSaveServiceClient::CloudSaveServiceClient() : _self(this) {}

// The loop's function holds a bare pointer to the client, so it has to stop with it.
CloudSaveServiceClient::~CloudSaveServiceClient() {
    if (_scheduledSaveGameStateCts) _scheduledSaveGameStateCts->Cancel();
}

void CloudSaveServiceClient::Activate() {
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    network.RegisterResponse<SaveGameStateResponse>([this](const auto& response) { HandleSaveGameStateResponse(response); });
    network.RegisterResponse<LoadGameStateResponse>([this](const auto& response) { HandleLoadGameStateResponse(response); });
    network.RegisterResponse<LoadOldGameStateResponse>([this](const auto& response) { _loadOld.Complete(response); });
    network.RegisterResponse<SaveReplicaResponse>([this](const auto&) { HandleSaveReplicaResponse(); });

    // A second Activate replaces the subscriptions, and below the loop, instead of doubling them.
    _subscriptions.Reset();
    _subscriptions += NetworkManagerClient::OnConnectedEvent->Add([] { GameStateReplicas::HandleConnected(); });
    _subscriptions += NetworkManagerClient::OnWelcomeEvent->Add([this](EWelcomeResult result, const auto&) { HandleWelcome(result); });
    _subscriptions += NetworkManagerClient::OnDisconnectedEvent->Add([this] { HandleDisconnected(); });
    _subscriptions += Input::Get().GetEvent().Add([this](const InputEvent& event) {
        if (event.kind == EInput::FocusLost || event.kind == EInput::Suspended) HandleFocusLost();
    });

    if (_scheduledSaveGameStateCts) _scheduledSaveGameStateCts->Cancel();
    _scheduledSaveGameStateCts.emplace();
    const auto save = [this] {
        HandleSilence();
        // Changes that can wait go up at the tenth interval; one that can't goes at the next.
        // _patience counts only while all can wait, and Upload resets it only when it gets
        // through, so after a blocked attempt each further interval tries again. HandleSilence
        // runs without the focus, too.
        if (IApplication::Get().IsFocused() && (!PatientChanges::CanAllWait() || ++_patience >= LongestPatience)) SaveReplica();
    };
    Scheduler::ScheduleLoopAsync(GetSaveReplicaInterval(), save, _scheduledSaveGameStateCts->GetToken());
}

// ---- the line

void CloudSaveServiceClient::HandleWelcome(EWelcomeResult result) {
    const bool isAccount = result == EWelcomeResult::Success;
    // A failed authentication still lets the player on, as a guest. Other results leave the line
    // unwelcome.
    if (!IsConnected() || (!isAccount && result != EWelcomeResult::AuthenticationFailed)) return;
    _isWelcome = true;
    // With a source the game is already running, so its state has to be brought back in step
    // rather than loaded afresh.
    if (_getGameState) {
        ResumeAsync();
        return;
    }
    // What a guest does ends with his line, and mustn't reach an account.
    const User* user = GamerServiceManagerClient::GetInstance().GetLocalUser();
    _unsent.SetOwner(isAccount && user ? user->GetAuth().GetUid() : std::string(), NetworkManagerClient::GetInstance().GetServer().GetFileName());
}

void CloudSaveServiceClient::HandleDisconnected() {
    // Coroutines remember the number of their line and compare it after waiting; a different one
    // tells them to stop.
    ++_line;
    _isWelcome = false;
    _isInStep = false;
    // The next line begins with the whole state, also while game time stands still.
    _lastSaveGameStateRequestTime = std::numeric_limits<float>::lowest();
    GiftRequests::HandleDisconnected();
    // Wakes those who wait, so that they needn't sit out the time limit. The flags above are set
    // first, so that they find the line already lost.
    _save.Complete(std::nullopt);
    _load.Complete(std::nullopt);
    _loadOld.Complete(std::nullopt);
    _count.Complete(std::nullopt);
}

void CloudSaveServiceClient::SetGameStateSource(GameStateSource getGameState) {
    _getGameState = std::move(getGameState);
    // The line was lost since the state was loaded.
    if (_getGameState && _isWelcome && !_isInStep) ResumeAsync();
}

// Runs once for each line that has to be resumed: it loads the server's copy, compares it and then
// saves the whole state until an answer sets _isInStep.
Task<> CloudSaveServiceClient::ResumeAsync() {
    const int line = _line;
    std::optional<LoadGameStateResponse> loaded;
    // Only a missing answer is tried again. One without success goes on to the saving, as it has
    // no count to compare.
    while (!(loaded = co_await LoadGameStateAsync(""))) {
        co_await Delay(SecondsBetweenAttempts);
        // The next line starts its own ResumeAsync, and two mustn't run at once.
        if (line != _line) co_return;
    }
    if (line != _line) co_return;
    // The count goes up with connections, so 8 on the server against 7 here means that another
    // device has been on since.
    if (loaded->Success && loaded->GameState.userStats.connectionCount > GetConnectionCount()) {
        HandlePlayedElsewhere();
        co_return;
    }
    // The server may have an older copy, or none: changes alone wouldn't do.
    GiftRequests::RepeatUnsaved();
    while (line == _line && !_isInStep) {
        // Takes the state anew for each attempt, so that changes made meanwhile are in it.
        // SaveGameStateAsync wouldn't do, as it refuses while not in step.
        co_await SaveWholeAsync(GetGameState());
        if (!_isInStep) co_await Delay(SecondsBetweenAttempts);
    }
}

void CloudSaveServiceClient::HandlePlayedElsewhere() {
    // For good: two devices would cut each other's line for ever.
    NetworkManagerClient::GetInstance().Disconnect();
    GameUi::Get().OpenAlertAsync("NetworkConnection", [] { IApplication::Get().Quit(); }, UITextArgs("App_NetworkConnection_OneOrMoreConnected", true),
                                 GameUi::EAlertPath::Direct);
}

// ---- changes

void CloudSaveServiceClient::SaveReplica() {
    // Posted, so that changes the caller makes right after this call still go along.
    TaskQueue::GetCurrent()->Post([self = _self] {
        if (self) self->Upload();
    });
}

bool CloudSaveServiceClient::CanUpload() const { return _getGameState && _isInStep && !GiftRequests::IsAwaited(); }

void CloudSaveServiceClient::Upload() {
    if (!CanUpload()) return;
    _patience = 0;
    // Moves the waiting changes to the requested ones, which are what is sent; with none of either
    // there is no packet.
    GameStateReplicas::RequestReplicaAll();
    ReplicaMap& requested = GameStateReplicas::GetRequestedReplicas();
    if (requested.empty()) return;
    _unsent.HandleUpload(GetGameState().hero.level);
    // What it says may not be older than what the server has.
    if (_unsent.IsKept()) _unsent.Renew(GetConnectionCount());
    RequestSaveReplica(requested);
}

void CloudSaveServiceClient::RequestSaveReplica(ReplicaMap& replicas) {
    Packet packet(SaveReplicaRequest::PacketId);
    WriteReplicas(packet, replicas);
    NetworkManagerClient::GetInstance().SendPacket(packet);
    // The gift requests hear of the upload here and of its answer in HandleSaveReplicaResponse,
    // both by what GameStateReplicas returns.
    GiftRequests::HandleUploaded(GameStateReplicas::HandleUploaded());
}

void CloudSaveServiceClient::HandleSaveReplicaResponse() {
    (*OnSavedEvent)();
    GiftRequests::HandleAcknowledged(GameStateReplicas::HandleAcknowledged());
    // As long as a change is unanswered, the kept copy stays and CountConnectionAsync goes on
    // waiting.
    if (!GameStateReplicas::GetRequestedReplicas().empty()) return;
    _unsent.HandleSafe();
    _count.Complete(SaveReplicaResponse{});
}

// Sends the new count like any other change. True only once all that was requested is
// acknowledged; false when not in step or when no answer comes.
Task<bool> CloudSaveServiceClient::CountConnectionAsync(int32_t connectionCount) {
    if (!_isInStep) co_return false;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::UserStats_ConnectionCount_Id, LongFieldValue(connectionCount));
    GameStateReplicas::RequestReplicaAll();
    // What is kept from an earlier run goes up with it, and stays as old as it is: should another device be first, it is void.
    const auto response = co_await _count.RequestAsync(_settings->requestTimeOutMs, [&] { RequestSaveReplica(GameStateReplicas::GetRequestedReplicas()); });
    co_return response.has_value();
}

void CloudSaveServiceClient::HandleFocusLost() {
    SaveReplica();
    // Behind the upload, and behind whatever else is changed because the focus is lost.
    TaskQueue::GetCurrent()->Post([self = _self] {
        if (self) self->KeepUnsent();
    });
}

void CloudSaveServiceClient::HandleSilence() {
    // Being unable to upload counts as silence, just like changes without an answer.
    const bool isAnswerAwaited = !CanUpload() || !GameStateReplicas::GetRequestedReplicas().empty();
    _silence = isAnswerAwaited ? _silence + 1 : 0;
    // From then on each upload is kept, too. Where there can be none, the player still buys.
    if (_silence >= LongestSilence && (!CanUpload() || !_unsent.IsKept())) KeepUnsent();
}

void CloudSaveServiceClient::KeepUnsent() {
    // Changes count as safe only when none is requested and none is still waiting.
    const bool isAllSafe = GameStateReplicas::GetRequestedReplicas().empty() && GameStateReplicas::GetReplicaAll().empty();
    if (_getGameState && !isAllSafe) _unsent.Keep(GetConnectionCount());
}

// ---- the whole state

bool CloudSaveServiceClient::IsTimeToSaveGameState() const { return Time::IsPast(_lastSaveGameStateRequestTime + _settings->minSaveRequestTime); }

// Nothing in return means that there is no usable line; WaitingForNextSaveTime means that it is
// too early. Without a source the check for being in step is skipped.
Task<std::optional<SaveGameStateResponse>> CloudSaveServiceClient::SaveGameStateAsync(NewModels::VT_GameState gameState) {
    // On a new line it is first seen whether the player has gone on elsewhere.
    if (_getGameState && !_isInStep) co_return std::nullopt;
    co_return co_await SaveWholeAsync(std::move(gameState));
}

Task<std::optional<SaveGameStateResponse>> CloudSaveServiceClient::SaveWholeAsync(NewModels::VT_GameState gameState) {
    // A second caller gets the answer to the save under way; the state he brought isn't sent.
    if (_save.IsPending()) co_return co_await _save.JoinAsync();
    if (!IsTimeToSaveGameState() || GiftRequests::IsAwaited()) co_return SaveGameStateResponse{ESaveGameStateResult::WaitingForNextSaveTime};
    if (!IsConnected()) co_return std::nullopt;
    // The reference to the state holds, because the parameter lives in the coroutine until the
    // answer is there.
    co_return co_await _save.RequestAsync(_settings->requestTimeOutMs, [&] { RequestSaveGameState(gameState); });
}

void CloudSaveServiceClient::RequestSaveGameState(const NewModels::VT_GameState& gameState) {
    Packet packet(SaveGameStateRequest::PacketId);
    WritePacket(packet, gameState);
    // The state holds what waits to be sent. Should it not arrive, the changes still do.
    GameStateReplicas::RequestReplicaAll();
    if (_unsent.IsKept()) _unsent.Renew(gameState.userStats.connectionCount);
    NetworkManagerClient::GetInstance().SendPacket(packet);
    // Counted from the request, so that an attempt without an answer also holds back the next.
    _lastSaveGameStateRequestTime = Time::Now();
}

void CloudSaveServiceClient::HandleSaveGameStateResponse(const std::optional<SaveGameStateResponse>& response) {
    // An earlier line may still have something to say before the next one is there.
    const bool isSaved = response && response->Result == ESaveGameStateResult::Success;
    // Set before Complete, so that ResumeAsync finds it when it wakes.
    if (_isWelcome && isSaved) _isInStep = true;
    // An empty response becomes a default one, because nothing would look like a lost line to the
    // caller.
    _save.Complete(response.value_or(SaveGameStateResponse{}));
    if (isSaved) (*OnSavedEvent)();
}

// ---- loading

Task<std::optional<LoadGameStateResponse>> CloudSaveServiceClient::LoadGameStateAsync(std::string nickname) {
    // One load at a time. A caller with the same nickname shares the answer; another waits and
    // looks again, as someone else may have begun a load by then.
    while (_load.IsPending()) {
        // Compared before waiting, since the next load may change _loadedNickname.
        const bool isSame = nickname == _loadedNickname;
        std::optional<LoadGameStateResponse> response = co_await _load.JoinAsync();
        if (isSame) co_return response;
    }
    if (!IsConnected()) co_return std::nullopt;
    _loadedNickname = nickname;
    co_return co_await _load.RequestAsync(_settings->requestTimeOutMs, [&] { RequestLoadGameState(nickname); });
}

void CloudSaveServiceClient::HandleLoadGameStateResponse(std::optional<LoadGameStateResponse> response) {
    // Only the player's own load, before the game has a source, may reset the changes. One made by
    // ResumeAsync or for a nickname just passes its answer on.
    const bool isFirst = !_getGameState && _load.IsPending() && _loadedNickname.empty();
    if (isFirst && response && response->Success) {
        // Of an attempt whose line was cut.
        GameStateReplicas::ClearReplica();
        GameStateReplicas::GetRequestedReplicas().clear();
        GiftRequests::SetUnsaved({});
        // Goes into the answer before Complete hands it out, so that the game starts with the kept
        // changes.
        _unsent.PutInto(response->GameState);
        GiftRequests::RepeatUnsaved();
        // The state here comes from the server itself, so no whole save is needed first.
        _isInStep = true;
    }
    _load.Complete(std::move(response));
}

Task<std::optional<LoadOldGameStateResponse>> CloudSaveServiceClient::LoadOldGameStateAsync(std::string nickname) {
    // Has its own pending request, so it can run beside LoadGameStateAsync.
    if (_loadOld.IsPending()) co_return co_await _loadOld.JoinAsync();
    if (!IsConnected()) co_return std::nullopt;
    co_return co_await _loadOld.RequestAsync(_settings->requestTimeOutMs, [&] { RequestLoadOldGameState(nickname); });
}

void CloudSaveServiceClient::RequestLoadGameState(const std::string& nickname) { NetworkManagerClient::GetInstance().Send(LoadGameStateRequest{nickname}); }
void CloudSaveServiceClient::RequestLoadOldGameState(const std::string& nickname) {
    LoadOldGameStateRequest request;
    request.Nickname = nickname;
    NetworkManagerClient::GetInstance().Send(request);
}
