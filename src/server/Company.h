#pragma once

#include <functional>

class Accounts;
class ChatRooms;
class GameStates;
class Scores;
class ServerTimers;
struct ServiceSettings;

/// Makes a player who is alone on his server feel less so: with others on the boards, and one who answers in the chat.
namespace Company {

/// So many players with states and scores. Those of an earlier start are gone.
void SeedPlayers(int count, const ServiceSettings& rules, Accounts& accounts, GameStates& states, Scores& scores);
void AddChatBot(ChatRooms& rooms, ServerTimers& timers, std::function<void(const std::function<void()>& work)> change);

}
