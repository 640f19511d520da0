#pragma once

#include "engine/core/Event.h"
#include "engine/core/SharedState.h"
#include "net/PendingRequest.h"
#include "net/services/ChatService.h"

class User;

/// Joins the player to a room and speaks there. What he says is heard, also by himself, when it comes back from the server.
class ChatServiceClient final : public GamerServiceClientT<ChatServiceClient, ChatService, ChatSettingsSo> {
public:
    /// Fail when the answer couldn't be read.
    static SharedState<Event<EChatConnectResult>> OnConnectedEvent;
    /// All new lines, once they stand in the room's history; that may have dropped some.
    static SharedState<Event<const std::vector<Chat>&>> OnBroadcastChatEvent;

    void Activate() override;

    /// Into a room with its history. On a new line to the server the room goes on by itself; joining it again brings what
    /// was missed. Gives no response when the server can't be asked or doesn't answer in time.
    Task<std::optional<ConnectChatResponse>> ConnectChatAsync();
    /// False when nothing was sent: there is no room, no line, nothing to say, nobody to say it, or he has just spoken.
    bool SendChat(User& user, std::string_view message);

    /// Not again within a few seconds.
    bool IsTimeToSendChat(User& user) const;

private:
    void HandleConnectChatResponse(const std::optional<ConnectChatResponse>& response);
    void HandleBroadcastChatResponse(const std::optional<BroadcastChatResponse>& response);

    PendingRequest<ConnectChatResponse> _connectChat;
};
