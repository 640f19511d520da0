/*
 * Carries the player's chat between the local user's Chats and the network. Activate registers the
 * handlers for both kinds of answer, so it must run before a room can be joined or a line heard.
 * ConnectChatAsync waits on _connectChat, which HandleConnectChatResponse completes; broadcast
 * lines go through the room's queue and then to the listeners. The handlers reach the room through
 * the local user, who must be set before answers come.
 */
#include "online/ChatServiceClient.h"

#include "net/NetworkManagerClient.h"
#include "net/services/GamerServiceManagerClient.h"
#include "net/User.h"
#include "online/IsDue.h"
#include "records/values/StringUtils.h"

SharedState<Event<EChatConnectResult>> ChatServiceClient::OnConnectedEvent;
SharedState<Event<const std::vector<Chat>&>> ChatServiceClient::OnBroadcastChatEvent;

static Chats& GetChats() { return GamerServiceManagerClient::GetInstance().GetLocalUser()->GetChats(); }

void ChatServiceClient::Activate() {
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    network.RegisterResponse<ConnectChatResponse>([this](const auto& response) { HandleConnectChatResponse(response); });
    network.RegisterResponse<BroadcastChatResponse>([this](const auto& response) { HandleBroadcastChatResponse(response); });
}

// ---- joining

Task<std::optional<ConnectChatResponse>> ChatServiceClient::ConnectChatAsync() {
    // A second caller shares the answer to the request that is already on its way, so no second
    // one is sent.
    if (_connectChat.IsPending()) co_return co_await _connectChat.JoinAsync();
    if (!NetworkManagerClient::GetInstance().IsConnected()) co_return std::nullopt;
    co_return co_await _connectChat.RequestAsync(_settings->timeOutMs, [] { NetworkManagerClient::GetInstance().Send(ConnectChatRequest{}); });
}

void ChatServiceClient::HandleConnectChatResponse(const std::optional<ConnectChatResponse>& response) {
    if (response && response->Result == EChatConnectResult::Success) {
        std::unique_ptr<ChatRoom> room = NewRoom(response->RoomId);
        room->SetHistroy(response->ChatHistroy);
        GetChats().JoinChatRoom(std::move(room));
    }
    // Comes after JoinChatRoom, so that those who wait, and the listeners of the event below, find
    // the room in place. An answer that couldn't be read also completes the request, and nobody
    // has to wait for the timeout.
    _connectChat.Complete(response);
    (*OnConnectedEvent)(response ? response->Result : EChatConnectResult::Fail);
}

// ---- talking

void ChatServiceClient::HandleBroadcastChatResponse(const std::optional<BroadcastChatResponse>& response) {
    // Without a room there is no history for the lines, so they are dropped and no event is
    // raised.
    ChatRoom* room = GetChats().GetChatRoom();
    if (!response || !room) return;
    room->EnqueueChats(response->Chats);
    while (room->HasChat()) room->DequeueChat();
    (*OnBroadcastChatEvent)(response->Chats);
}

bool ChatServiceClient::IsTimeToSendChat(User& user) const { return IsDue(user.GetChats().LastSendChatTimestamp, _settings->minChatInterval); }

bool ChatServiceClient::SendChat(User& user, std::string_view message) {
    NetworkManagerClient& network = NetworkManagerClient::GetInstance();
    const bool canSpeak = user.GetChats().IsChatConnected() && user.GetAuth().HasNickname() && network.IsConnected();
    // Only spaces count as blank. An empty message is blank too, since nothing but a space is
    // looked for and nothing is found.
    const bool isBlank = message.find_first_not_of(' ') == std::string_view::npos;
    if (!canSpeak || isBlank || !IsTimeToSendChat(user)) return false;
    // Set only when a line really goes out, so a refused attempt doesn't make the player wait
    // longer.
    user.GetChats().LastSendChatTimestamp = TimeUtils::Now();
    network.Send(SendChatRequest{StringUtils::Cut(message, GetMaxChatMsgLen())});
    return true;
}
