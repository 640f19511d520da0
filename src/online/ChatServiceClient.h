#pragma once

#include "engine/core/Event.h"
#include "engine/core/SharedState.h"
#include "net/PendingRequest.h"
#include "net/services/ChatService.h"

class User;

class ChatServiceClient final : public GamerServiceClientT<ChatServiceClient, ChatService, ChatSettingsSo> {
public:
    static SharedState<Event<EChatConnectResult>> OnConnectedEvent;
    static SharedState<Event<const std::vector<Chat>&>> OnBroadcastChatEvent;

    void Activate() override;
    Task<std::optional<ConnectChatResponse>> ConnectChatAsync(User& user);
    bool SendChat(User& user, std::string message);

private:
    void HandleConnect(const std::optional<ConnectChatResponse>& response);
    void HandleBroadcast(const std::optional<BroadcastChatResponse>& response);
    PendingRequest<ConnectChatResponse> _connect;
};
