#pragma once

#include "engine/core/Event.h"
#include "records/protocol/ChatMessages.h"

#include <deque>

/// The room in which the player chats. New lines wait until they are shown one by one; what was shown is the history.
class ChatRoom {
public:
    /// More lines than `maxChat` don't wait, and no more than `maxChatHistroy` are remembered.
    ChatRoom(int32_t id, int32_t maxUser, int32_t maxChat, int32_t maxChatHistroy);

    /// Something waits, or was shown.
    Event<ChatRoom&> OnUpdatedEvent;

    int32_t GetId() const { return _id; }
    int32_t GetMaxUser() const { return _maxUser; }

    void EnqueueChats(const std::vector<Chat>& chats);
    /// Dropped when too many wait.
    void EnqueueChat(const Chat& chat);
    bool HasChat() const { return !_chatQueue.empty(); }
    /// Only while there is one.
    Chat DequeueChat();

    /// The oldest first.
    const std::vector<Chat>& GetChatHistroy() const { return _chatHistory; }
    /// All that the server remembers, however many.
    void SetHistroy(std::vector<Chat> chats) { _chatHistory = std::move(chats); }
    void AddHistroy(const Chat& chat);

private:
    int32_t _id;
    int32_t _maxUser;
    size_t _maxChat;
    size_t _maxChatHistroy;
    std::deque<Chat> _chatQueue;
    std::vector<Chat> _chatHistory;
};
