#pragma once

#include "net/services/ChatRoom.h"
#include "records/values/DateTime.h"

#include <memory>

/// Where the player chats, if anywhere.
class Chats {
public:
    bool IsChatConnected() const { return _chatRoom != nullptr; }
    /// None until one was joined.
    ChatRoom* GetChatRoom() const { return _chatRoom.get(); }
    void JoinChatRoom(std::unique_ptr<ChatRoom> room) { _chatRoom = std::move(room); }

    DateTime LastSendChatTimestamp;

private:
    std::unique_ptr<ChatRoom> _chatRoom;
};
