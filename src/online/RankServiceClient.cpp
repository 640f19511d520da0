/*
 * Reports the player's points to the server and brings back boards, best players, other players'
 * status and the common reward progress. Scores go out on entering the Run state, when a watched
 * stage is left or skipped, at a fixed interval, and just before the boards are fetched. Score
 * handlers, found by a board's name, supply the points. Fetched boards are given the player's own
 * entry and then saved, and LoadCache reads them back when no request can be made. Answers that a
 * caller awaits pass through a PendingRequest, which the handlers complete last.
 */
#include "online/RankServiceClient.h"

#include "app/LoadState.h"
#include "framework/persistence/DataPersistenceManager.h"
#include "framework/Scheduler.h"
#include "framework/TestSwitches.h"
#include "net/IApplication.h"
#include "net/NetworkManagerClient.h"
#include "online/IsDue.h"
#include "online/ScoreHandlers.h"
#include "stages/progress/StageProgress.h"
#include "state/UserClient.h"

#include <algorithm>
#include <filesystem>

// Defined here and not in the header, where ILeaderboardScoreHandler is only declared: the map of
// unique_ptr needs the whole type to destroy its handlers.
RankServiceClient::RankServiceClient() = default;

RankServiceClient::~RankServiceClient() {
    // The loop's callback holds this, so it must not outlive the client.
    if (_sendScoreCts) _sendScoreCts->Cancel();
}

void RankServiceClient::Initialize(const GamerServiceSettingsSo& settingsSo) {
    GamerServiceClientT::Initialize(settingsSo);
    // A missing initializer is allowed and skipped.
    if (const RankServiceInitializer* initializer = _settingsSo->GetRankServiceInitializer()) initializer->Initialize();
}

void RankServiceClient::Activate() {
    RankService::Activate();
    IRankRewardProgress::Use(*this);
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    network.RegisterResponse<FetchLeaderboardResponse>([this](const auto& response) { HandleFetchLeaderboardResponse(response); });
    network.RegisterResponse<FetchRankerResponse>([this](const auto& response) { HandleFetchRankerResponse(response); });
    // This answer changes no state of the client; it goes straight to whoever waits in
    // RetrieveUserStatus.
    network.RegisterResponse<FetchUserStatusResponse>([this](const auto& response) { _fetchUserStatus.Complete(response); });
    network.RegisterResponse<FetchRankRewardProgressResponse>([this](const auto& response) { HandleFetchRankRewardProgressResponse(response); });

    _onRun = LoadState::OnLoadStateChangedEvent->Add([this](ELoadState state) {
        if (state != ELoadState::Run) return;
        WatchRecordStages();
        // The server hears that a week has begun anew before something is won in it.
        SendLeaderboardScore();
    });
    // Cancels the loop of an earlier Activate. Otherwise two loops would send scores side by side.
    if (_sendScoreCts) _sendScoreCts->Cancel();
    _sendScoreCts.emplace();
    Scheduler::ScheduleLoopAsync(_settings->sendScoreIntervalMs, [this] { ScheduledSendLeaderboardScore(); }, _sendScoreCts->GetToken());
}

// ---- the player's points

void RankServiceClient::RegisterLeaderboardScoreHandler(std::string name, std::unique_ptr<ILeaderboardScoreHandler> scoreHandler) {
    // A second handler under the same name replaces the first. One that is registered after Run
    // has begun has its stage watched from the next Run on.
    _nameToScoreHandler[std::move(name)] = std::move(scoreHandler);
}

const ILeaderboardScoreHandler* RankServiceClient::FindScoreHandler(const Leaderboard& leaderboard) const {
    const auto found = _nameToScoreHandler.find(leaderboard.GetName());
    return found == _nameToScoreHandler.end() ? nullptr : found->second.get();
}

void RankServiceClient::WatchRecordStages() {
    // Run can be entered more than once. Without the reset each entry would add further
    // subscriptions, and leaving a stage would send the scores several times.
    _whileRunning.Reset();
    for (const auto& [name, scoreHandler] : _nameToScoreHandler) {
        StageProgress* stage = scoreHandler->FindStage(*UserClient::GetLocal());
        if (!stage) continue;
        _whileRunning += stage->OnStageExitEvent.Add([this] { SendLeaderboardScore(); });
        _whileRunning += stage->OnStageSkippedEvent.Add([this] { SendLeaderboardScore(); });
    }
}

void RankServiceClient::ScheduledSendLeaderboardScore() {
    // The loop goes on without focus but sends nothing. The sends from stage events don't ask for
    // focus.
    if (IApplication::Get().IsFocused()) SendLeaderboardScore();
}

void RankServiceClient::SendLeaderboardScore() {
    UserClient* user = UserClient::GetLocal();
    // The callers rely on these checks and may call at any time. Without a user, the Run state, a
    // connection, a login or a nickname nothing is sent, and nothing is queued for later.
    if (!user || !LoadState::IsRun() || !NetworkManagerClient::GetInstance().IsConnected()) return;
    if (!user->GetAuth().IsAuthenticated() || !user->GetAuth().HasNickname()) return;
    SendLeaderboardScoreRequest request;
    for (const Leaderboard& leaderboard : GetLeaderboards().GetLeaderboardAll()) {
        // Boards without a handler are left out: of three boards with two handlers, two scores are
        // sent.
        if (const ILeaderboardScoreHandler* scoreHandler = FindScoreHandler(leaderboard)) request.Scores.push_back(scoreHandler->GetScoreShort(*user));
    }
    NetworkManagerClient::GetInstance().Send(request);
}

// ---- the boards

bool RankServiceClient::IsTimeToFetchLeaderboard() {
    // The test switch lifts the minimum interval, though not the need for a connection.
    return TestSwitches::Get().isEnabled || IsDue(GetLeaderboards().GetLastFetchTime(), _settings->fetchMinInterval);
}

Task<std::optional<FetchLeaderboardResponse>> RankServiceClient::RetrieveLeaderboardAllAsync(UserClient& user) {
    if (_fetchLeaderboard.IsPending()) co_return co_await _fetchLeaderboard.JoinAsync();
    if (!NetworkManagerClient::GetInstance().IsConnected() || !IsTimeToFetchLeaderboard()) {
        // The file is read just while no saved boards have been loaded, so that later refusals
        // don't put them in again. The caller gets nothing either way and reads the boards
        // themselves.
        if (!GetLeaderboards().IsPersistentDataLoaded()) LoadCache(user);
        co_return std::nullopt;
    }
    co_return co_await _fetchLeaderboard.RequestAsync(_settings->fetchTimeOutMs, [this] {
        // He shall find himself as he is now.
        SendLeaderboardScore();
        NetworkManagerClient::GetInstance().Send(FetchLeaderboardRequest{});
        // Sent along with the boards but not awaited: its answer goes to HandleFetchRankerResponse
        // and doesn't complete this request.
        RequestFetchRanker();
    });
}

void RankServiceClient::LoadCache(UserClient& user) {
    Leaderboards& leaderboards = GetLeaderboards();
    const auto cache = DataPersistenceManager::GetInstance().LoadPersistentDataT<Models::Leaderboards>(leaderboards.GetPersistentDataPath());
    if (!cache) return;
    leaderboards.LoadPersistentData(*cache);
    // Ranks come before the user's entry, because UpdateUserEntry may copy a listed entry together
    // with its rank.
    for (Leaderboard& leaderboard : leaderboards.GetLeaderboardAll()) leaderboard.UpdateRank();
    UpdateUserEntry(user);
}

void RankServiceClient::HandleFetchLeaderboardResponse(const std::optional<FetchLeaderboardResponse>& response) {
    if (response && response->Success) {
        // The new boards must be in place before the player is looked up in them, and his entry
        // must be set before the save. A failed answer leaves boards and file untouched, but those
        // who wait are still released.
        GetLeaderboards().Update(*response);
        GetLeaderboards().OnRetrieved(TimeUtils::ToDateTimeFrom(response->LastFetchTime));
        UpdateUserEntry(*UserClient::GetLocal());
        DataPersistenceManager::GetInstance().Save(GetLeaderboards());
    }
    _fetchLeaderboard.Complete(response);
}

void RankServiceClient::UpdateUserEntry(UserClient& user) {
    for (Leaderboard& leaderboard : GetLeaderboards().GetLeaderboardAll()) {
        UpdateUserEntry(leaderboard, user);
        for (Leaderboard& earlier : leaderboard.GetHistoryAll()) UpdateUserEntry(earlier, user);
    }
}

void RankServiceClient::UpdateUserEntry(Leaderboard& leaderboard, UserClient& user) const {
    LeaderboardEntry own;
    own.nickname = user.GetAuth().GetNickname();
    // Stands for not being listed, and is kept unless the player is found below.
    own.rank = -1;
    const auto listed = std::ranges::find(leaderboard.GetEntryAll(), own.nickname, &LeaderboardEntry::nickname);
    const ILeaderboardScoreHandler* scoreHandler = FindScoreHandler(leaderboard);
    // The listed entry wins over the local score, as it is what the server knows. A player who
    // isn't listed and has 1200 points gets rank -1 with 1200 on the current board. On an earlier
    // board he gets rank -1 and no points, since today's score doesn't belong to that time.
    if (!own.IsEmpty() && listed != leaderboard.GetEntryAll().end()) {
        own = *listed;
    } else if (!leaderboard.IsHistory() && scoreHandler) {
        const ShortScore score = scoreHandler->GetScoreShort(user);
        own.highestIndex = score.highestIndex;
        own.score = score.score;
    }
    leaderboard.SetUserEntry(own);
}

// ---- the best three

std::string RankServiceClient::GetRankerPersistentDataPath() const {
    // Saving and loading both take the path from here, so they meet at the same file. A base of
    // "data" and a name of "top" give "data/top".
    return (std::filesystem::path(_settings->persistentDataBasePath) / _settings->rankersFileName).generic_string();
}

void RankServiceClient::RequestFetchRanker() { NetworkManagerClient::GetInstance().Send(FetchRankerRequest{}); }

void RankServiceClient::HandleFetchRankerResponse(const std::optional<FetchRankerResponse>& response) {
    // The answer goes to the file alone, where RetrieveRankers reads it. A failed one leaves the
    // earlier file as it was.
    if (response && response->Success) DataPersistenceManager::GetInstance().SavePersistentDataT(GetRankerPersistentDataPath(), response->Rankers);
}

std::optional<Models::Rankers> RankServiceClient::RetrieveRankers() const {
    auto rankers = DataPersistenceManager::GetInstance().LoadPersistentDataT<Models::Rankers>(GetRankerPersistentDataPath());
    // The list is checked for being empty before its first entry is read. A first entry without a
    // name counts as nobody, whatever follows it.
    if (rankers && (rankers->rankers.empty() || rankers->rankers[0].nickname.empty())) rankers.reset();
    return rankers;
}

// ---- other players

Task<std::optional<FetchUserStatusResponse>> RankServiceClient::RetrieveUserStatus(std::string nickname) {
    // A loop and not a single check, because another waiter may have started a new request by the
    // time this one goes on. Whoever wants B while A is being fetched waits for A's answer, drops
    // it and then asks for B.
    while (_fetchUserStatus.IsPending()) {
        // Only its request says whom an answer is about.
        const bool isSame = nickname == _fetchedNickname;
        std::optional<FetchUserStatusResponse> response = co_await _fetchUserStatus.JoinAsync();
        if (isSame) co_return response;
    }
    if (!NetworkManagerClient::GetInstance().IsConnected()) co_return std::nullopt;
    // Set before the request becomes pending, so that those who join can tell whom it is about.
    _fetchedNickname = nickname;
    co_return co_await _fetchUserStatus.RequestAsync(_settings->fetchTimeOutMs, [&] { NetworkManagerClient::GetInstance().Send(FetchUserStatusRequest{nickname}); });
}

// ---- what all reach together

Task<std::optional<FetchRankRewardProgressResponse>> RankServiceClient::RetrieveRankRewardProgressAsync() {
    if (_fetchRankRewardProgress.IsPending()) co_return co_await _fetchRankRewardProgress.JoinAsync();
    const bool isDue = IsDue(_lastRankRewardProgressRequestTime, _settings->minRankRewardProgressFetchTime);
    if (!NetworkManagerClient::GetInstance().IsConnected() || !isDue) co_return std::nullopt;
    // Taken when asking, not when answered, so a request that times out also uses up the interval.
    _lastRankRewardProgressRequestTime = TimeUtils::Now();
    co_return co_await _fetchRankRewardProgress.RequestAsync(_settings->fetchTimeOutMs, [] { NetworkManagerClient::GetInstance().Send(FetchRankRewardProgressRequest{}); });
}

void RankServiceClient::HandleFetchRankRewardProgressResponse(const std::optional<FetchRankRewardProgressResponse>& response) {
    // Progress is updated first, so that those who wait see the new values when they go on.
    if (response) UpdateProgress(*response);
    _fetchRankRewardProgress.Complete(response);
}

Task<> RankServiceClient::AddRankRewardProgressAsync(uint32_t processorId, FlexibleNumber progress) {
    // No answer is awaited and the task ends at once. Without a connection the progress isn't
    // sent.
    if (NetworkManagerClient::GetInstance().IsConnected()) NetworkManagerClient::GetInstance().Send(AddRankRewardProgressRequest{processorId, progress});
    co_return;
}
