/*
 * Puts a chat line together for display and makes rooms with the limits from the settings.
 */
#include "net/services/ChatService.h"

#include "engine/ui/Texts.h"
#include "net/services/ChatRoom.h"
#include "records/values/StringUtils.h"

#include <fmt/format.h>

std::string_view ChatService::GetLocalizedRankOrder() { return Texts::GetLanguage() == ELanguage::Korean ? KrRankOrder : ""; }

std::string ChatService::GetDisplayMessage(const Chat& chat) const {
    // Without a rank the brackets go too, leaving "Name:  text". In languages other than Korean,
    // rank 3 gives "[3]  Name:  text".
    const std::string rank = chat.Rank == Chat::NoRank ? "" : fmt::format("[{}{}]{}", chat.Rank, GetLocalizedRankOrder(), SPACING);
    return fmt::format("{}{}{}{}{}", rank, chat.Nickname, NICKNAME_SUFFIX, SPACING, StringUtils::ToOneLine(FilterMessage(chat.Message)));
}

std::unique_ptr<ChatRoom> ChatService::NewRoom(int32_t roomId) const {
    return std::make_unique<ChatRoom>(roomId, _settings->maxUserPerRoom, _settings->maxChatPerRoom, _settings->maxChatHistory);
}
