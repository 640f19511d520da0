#include "online/ChatServiceClient.h"

#include "net/NetworkManagerClient.h"
#include "net/services/ChatRoom.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/User.h"
#include "online/IsDue.h"
#include "records/values/StringUtils.h"

SharedState<Event<EChatConnectResult>> ChatServiceClient::OnConnectedEvent;
SharedState<Event<const std::vector<Chat>&>> ChatServiceClient::OnBroadcastChatEvent;

void ChatServiceClient::Activate() {
    ChatService::Activate();
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    network.RegisterResponse<ConnectChatResponse>([this](const auto& response) { HandleConnect(response); });
    network.RegisterResponse<BroadcastChatResponse>([this](const auto& response) { HandleBroadcast(response); });
}

Task<std::optional<ConnectChatResponse>> ChatServiceClient::ConnectChatAsync(User&) {
    if (_connect.IsPending()) co_return co_await _connect.JoinAsync();
    if (!NetworkManagerClient::GetInstance().IsConnected()) co_return std::nullopt;
    co_return co_await _connect.RequestAsync(_settings->timeOutMs, [] { NetworkManagerClient::GetInstance().Send(ConnectChatRequest{}); });
}

void ChatServiceClient::HandleConnect(const std::optional<ConnectChatResponse>& response) {
    if (response && response->Result == EChatConnectResult::Success) {
        std::unique_ptr<ChatRoom> room = NewRoom(response->RoomId);
        room->SetHistroy(response->ChatHistroy);
        GamerServiceManagerClient::GetInstance().GetLocalUser()->GetChats().JoinChatRoom(std::move(room));
    }
    _connect.Complete(response);
    (*OnConnectedEvent)(response ? response->Result : EChatConnectResult::Fail);
}

void ChatServiceClient::HandleBroadcast(const std::optional<BroadcastChatResponse>& response) {
    ChatRoom* room = GamerServiceManagerClient::GetInstance().GetLocalUser()->GetChats().GetChatRoom();
    if (!response || !room) return;
    room->EnqueueChats(response->Chats);
    while (room->HasChat()) room->DequeueChat();
    (*OnBroadcastChatEvent)(response->Chats);
}

bool ChatServiceClient::SendChat(User& user, std::string message) {
    Chats& chats = user.GetChats();
    if (!chats.IsChatConnected() || message.empty() || !user.GetAuth().HasNickname()) return false;
    if (!NetworkManagerClient::GetInstance().IsConnected() || !IsDue(chats.LastSendChatTimestamp, _settings->minChatInterval)) return false;
    chats.LastSendChatTimestamp = TimeUtils::Now();
    NetworkManagerClient::GetInstance().Send(SendChatRequest{StringUtils::Cut(message, GetMaxChatMsgLen())});
    return true;
}
