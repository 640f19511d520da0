#pragma once

#include "net/services/FeatureSettings.h"
#include "net/services/GamerService.h"
#include "records/protocol/ChatMessages.h"

#include <memory>

class ChatRoom;

class ChatSettingsSo final : public GamerServiceSettingsTSo<ChatSettings> {};

/// How lines of the chat look, and how large its rooms are.
class ChatService : public GamerServiceT<ChatService, ChatSettings> {
public:
    static constexpr std::string_view KrRankOrder = "위";
    static constexpr std::string_view NICKNAME_SUFFIX = ":";
    static constexpr std::string_view SPACING = "  ";

    /// In UTF-16 units.
    int32_t GetMaxChatMsgLen() const { return _settings->maxMsgLen; }
    /// What stands behind a rank in the player's language.
    static std::string_view GetLocalizedRankOrder();

    /// "[3위]  Name:  text"
    std::string GetDisplayMessage(const Chat& chat) const;
    /// The place for a filter of words; there is none yet.
    std::string FilterMessage(std::string message) const { return message; }
    std::unique_ptr<ChatRoom> NewRoom(int32_t roomId) const;
};
