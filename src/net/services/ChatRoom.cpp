/*
 * Moves chat lines from a bounded queue into the history, and raises OnUpdatedEvent once for a
 * batch and once for each line taken out.
 */
#include "net/services/ChatRoom.h"

#include <algorithm>
#include <stdexcept>

// Negative limits become 0; cast to size_t as they are, they would be enormous.
ChatRoom::ChatRoom(int32_t id, int32_t maxUser, int32_t maxChat, int32_t maxChatHistroy)
    : _id(id), _maxUser(maxUser), _maxChat(size_t(std::max(0, maxChat))), _maxChatHistroy(size_t(std::max(0, maxChatHistroy))) {}

void ChatRoom::EnqueueChats(const std::vector<Chat>& chats) {
    for (const Chat& chat : chats) EnqueueChat(chat);
    OnUpdatedEvent(*this);
}

void ChatRoom::EnqueueChat(const Chat& chat) {
    if (_chatQueue.size() < _maxChat) _chatQueue.push_back(chat);
}

Chat ChatRoom::DequeueChat() {
    if (_chatQueue.empty()) throw std::logic_error("ChatRoom :: no line waits");
    Chat chat = std::move(_chatQueue.front());
    _chatQueue.pop_front();
    AddHistroy(chat);
    OnUpdatedEvent(*this);
    return chat;
}

void ChatRoom::AddHistroy(const Chat& chat) {
    // Removes one line at most: 30 lines from SetHistroy with a limit of 20 stay 30.
    if (!_chatHistory.empty() && _chatHistory.size() >= _maxChatHistroy) _chatHistory.erase(_chatHistory.begin());
    _chatHistory.push_back(chat);
}
