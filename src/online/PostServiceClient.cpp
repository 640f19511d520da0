/*
 * Carries mail between the server and the local player's PostBox. Each of the three requests has
 * its own PendingRequest: the coroutine waits on it, and the response handler changes the box
 * first and then completes it, so that whoever waited finds the box up to date. Fetching is also
 * started by a new day and by a new connection. Opening goes through GiftRequests, which decides
 * whether an answer may still be paid.
 */
#include "online/PostServiceClient.h"

#include "app/ApplicationManager.h"
#include "engine/core/Timers.h"
#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "online/IsDue.h"
#include "online/LogServiceClient.h"
#include "online/PostBox.h"
#include "state/CloudSaveServiceClient.h"
#include "state/GiftRequests.h"
#include "state/UserClient.h"

#include <fmt/format.h>

#include <algorithm>

// Needs a local user, since the result of GetLocal is dereferenced. RetrieveTodaysPost and
// RetrieveAnew check IsLocalActive before they come here.
static PostBox& GetPostBox() { return UserClient::GetLocal()->Get<PostBox>(); }
static void MonitorPost(std::string message) { LogServiceClient::GetInstance().MonitorLog(ELogId::OpenPost, std::move(message)); }

void PostServiceClient::Activate() {
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    network.RegisterResponse<FetchPostResponse>([this](const auto& response) { HandleFetchPostResponse(response); });
    network.RegisterResponse<OpenPostResponse>([this](const auto& response) { HandleOpenPostResponse(response); });
    network.RegisterResponse<DeletePostResponse>([this](const auto& response) { HandleDeletePostResponse(response); });

    // Without this a second Activate would add another day task and welcome handler to the earlier
    // ones.
    _subscriptions.Reset();
    _subscriptions += ApplicationManager::RegisterEveryDayTask([this] {
        RetrieveTodaysPost();
        RetrievePostLater();
    });
    // A machine that slept over midnight has lost its line.
    _subscriptions += NetworkManagerClient::OnWelcomeEvent->Add([this](EWelcomeResult, const auto&) { RetrieveTodaysPost(); });
}

// ---- the box

bool PostServiceClient::IsTimeToFetchPost(UserClient& user) const { return IsDue(user.Get<PostBox>().LastFetchTime, _settings->minRequestTime); }

Task<std::optional<FetchPostResponse>> PostServiceClient::RetrievePostAsync(UserClient& user) {
    // Joining comes before the other checks, so a second caller shares the answer under way
    // instead of being turned away by the interval.
    if (_fetch.IsPending()) co_return co_await _fetch.JoinAsync();
    if (!NetworkManagerClient::GetInstance().IsConnected() || !IsTimeToFetchPost(user)) co_return std::nullopt;
    co_return co_await _fetch.RequestAsync(_settings->timeOutMs, [] { NetworkManagerClient::GetInstance().Send(FetchPostRequest{}); });
}

void PostServiceClient::RetrieveTodaysPost() {
    if (UserClient::IsLocalActive() && !TimeUtils::IsSameDay(GetPostBox().LastFetchTime, TimeUtils::Now())) RetrieveAnew();
}

void PostServiceClient::RetrieveAnew() {
    if (!UserClient::IsLocalActive()) return;
    // With the time emptied, the minimum interval no longer holds the request back. If there is no
    // connection the time stays empty, and the next welcome fetches because it isn't of today.
    GetPostBox().LastFetchTime = {};
    RetrievePostAsync(*UserClient::GetLocal());
}

void PostServiceClient::RetrievePostLater() {
    if (!UserClient::IsLocalActive()) return;
    // The remainder is 0 to 479, so the wait is 120 to 599 seconds. A hash of 1000 leaves 40 and
    // gives 160 seconds.
    static constexpr size_t ShortestWait = 120;
    static constexpr size_t WaitSpan = 480;
    // Each at a time of his own, or all would come at once.
    const size_t seconds = ShortestWait + std::hash<std::string>()(UserClient::GetLocal()->GetAuth().GetUid()) % WaitSpan;
    _later = Timers::Get().After(static_cast<double>(seconds), [this] { RetrieveAnew(); });
}

void PostServiceClient::HandleFetchPostResponse(const std::optional<FetchPostResponse>& response) {
    if (!response) {
        GetPostBox().SetPosts({});
    } else if (response->Result == EFetchPostResult::Success) {
        // Set before SetPosts, whose event may lead a listener to read the new time. An answer
        // other than Success changes neither the time nor the posts.
        GetPostBox().LastFetchTime = TimeUtils::Now();
        GetPostBox().SetPosts(response->Posts);
    }
    _fetch.Complete(response);
}

// ---- opening

TryResult PostServiceClient::CanOpenPostAsync(std::span<const Post> posts) {
    // An empty span is refused too, as all_of is true for it. One unopened post among several is
    // enough to go on.
    return std::ranges::all_of(posts, &Post::IsOpen) ? TryResult::Refused("Post_CanNOTOpen") : TryResult::Done();
}

Task<std::optional<OpenPostResponse>> PostServiceClient::OpenPostAsync(OpenPostRequest request) {
    if (_open.IsPending()) co_return co_await _open.JoinAsync();
    MonitorPost(fmt::format("OpenPostAsync :: Id Length: {}", request.ReceivedPostIds.size()));
    // GiftRequests does the sending, which is why the callback given to RequestAsync below is
    // empty. If it can't send, nothing becomes pending.
    if (!GiftRequests::Send(request)) co_return std::nullopt;
    co_return co_await _open.RequestAsync(_settings->timeOutMs, [] {});
}

void PostServiceClient::HandleOpenPostResponse(const std::optional<OpenPostResponse>& response) {
    // The gift is offered anew later.
    if (!response) return _open.Complete(std::nullopt);
    // When TakeAnswer declines, nothing is paid: the posts are just marked, and neither popup nor
    // save follows.
    if (!GiftRequests::TakeAnswer(OpenPostResponse::PacketId, response->Success)) return GetPostBox().MarkOpened(response->ReceivedPostIds);
    if (response->Success) {
        MonitorPost(fmt::format("HandleOpenPostResponse :: Success: True // Post Count: {}", response->ReceivedPostIds.size()));
        // Open pays before the popup shows what was paid. The replica is saved after that, so that
        // it holds the rewards.
        GameUi::Get().OpenRewardPopup(GetPostBox().Open(response->ReceivedPostIds).GetShownRewards());
        CloudSaveServiceClient::GetInstance().SaveReplica();
    } else {
        MonitorPost("HandleOpenPostResponse :: Success: False");
    }
    _open.Complete(response);
}

// ---- deleting

Task<std::optional<DeletePostResponse>> PostServiceClient::DeletePostAsync(DeletePostRequest request) {
    if (_delete.IsPending()) co_return co_await _delete.JoinAsync();
    if (!NetworkManagerClient::GetInstance().IsConnected()) co_return std::nullopt;
    // The request is a parameter kept in the coroutine's frame, so the captured reference holds
    // while the answer is awaited.
    co_return co_await _delete.RequestAsync(_settings->timeOutMs, [&] { NetworkManagerClient::GetInstance().Send(request); });
}

void PostServiceClient::HandleDeletePostResponse(const std::optional<DeletePostResponse>& response) {
    if (response && response->Success) GetPostBox().DeleteOpenPost();
    _delete.Complete(response);
}
