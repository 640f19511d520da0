#include "online/PostServiceClient.h"

#include "app/ApplicationManager.h"
#include "framework/ui/GameUi.h"
#include "net/NetworkManagerClient.h"
#include "online/IsDue.h"
#include "online/LogServiceClient.h"
#include "online/PostBox.h"
#include "state/CloudSaveServiceClient.h"
#include "state/GiftRequests.h"
#include "state/UserClient.h"

#include <fmt/format.h>

static PostBox& GetBox() { return UserClient::GetLocal()->Get<PostBox>(); }
static void MonitorPost(std::string message) { LogServiceClient::GetInstance().MonitorLog(ELogId::OpenPost, std::move(message)); }

void PostServiceClient::Activate() {
    PostService::Activate();
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    network.RegisterResponse<FetchPostResponse>([this](const auto& response) { HandleFetch(response); });
    network.RegisterResponse<OpenPostResponse>([this](const auto& response) { HandleOpen(response); });
    network.RegisterResponse<DeletePostResponse>([this](const auto& response) { HandleDelete(response); });
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] {
        if (UserClient::IsLocalActive()) RetrievePostAsync(*UserClient::GetLocal());
    });
}

Task<std::optional<FetchPostResponse>> PostServiceClient::RetrievePostAsync(UserClient& user) {
    if (_fetch.IsPending()) co_return co_await _fetch.JoinAsync();
    if (!NetworkManagerClient::GetInstance().IsConnected() || !IsDue(user.Get<PostBox>().LastFetchTime, _settings->minRequestTime)) co_return std::nullopt;
    co_return co_await _fetch.RequestAsync(_settings->timeOutMs, [] { NetworkManagerClient::GetInstance().Send(FetchPostRequest{}); });
}

void PostServiceClient::HandleFetch(const std::optional<FetchPostResponse>& response) {
    if (!response) GetBox().SetPosts({});
    else if (response->Result == EFetchPostResult::Success) {
        GetBox().LastFetchTime = TimeUtils::Now();
        GetBox().SetPosts(response->Posts);
    }
    _fetch.Complete(response);
}

Task<std::optional<OpenPostResponse>> PostServiceClient::OpenPostAsync(UserClient&, OpenPostRequest request) {
    if (_open.IsPending()) co_return co_await _open.JoinAsync();
    MonitorPost(fmt::format("OpenPostAsync :: Id Length: {}", request.ReceivedPostIds.size()));
    if (!GiftRequests::Send(request)) co_return std::nullopt;
    co_return co_await _open.RequestAsync(_settings->timeOutMs, [] {});
}

void PostServiceClient::HandleOpen(const std::optional<OpenPostResponse>& response) {
    if (!response) return _open.Complete(std::nullopt);
    if (!GiftRequests::TakeAnswer(OpenPostResponse::PacketId, response->Success)) {
        if (response->Success) GetBox().MarkOpened(response->ReceivedPostIds);
        return;
    }
    if (response->Success) {
        MonitorPost(fmt::format("HandleOpenPostResponse :: Success: True // Post Count: {}", response->ReceivedPostIds.size()));
        const Rewards rewards = GetBox().Open(response->ReceivedPostIds);
        GameUi::Get().OpenRewardPopup(rewards.GetShownRewards());
        CloudSaveServiceClient::GetInstance().SaveReplica();
    } else {
        MonitorPost("HandleOpenPostResponse :: Success: False");
    }
    _open.Complete(response);
}

Task<std::optional<DeletePostResponse>> PostServiceClient::DeletePostAsync(UserClient&, DeletePostRequest request) {
    if (_delete.IsPending()) co_return co_await _delete.JoinAsync();
    if (!NetworkManagerClient::GetInstance().IsConnected()) co_return std::nullopt;
    co_return co_await _delete.RequestAsync(_settings->timeOutMs, [&] { NetworkManagerClient::GetInstance().Send(request); });
}

void PostServiceClient::HandleDelete(const std::optional<DeletePostResponse>& response) {
    if (response && response->Success) GetBox().DeleteOpenPost();
    _delete.Complete(response);
}
