#pragma once

class PlayerData;
class VT_UserClient;
struct UserSettings;

/// Keeps the player of this program, from the moment the start has made him until the program ends.
namespace LocalUser {

VT_UserClient& Make(const UserSettings& settings, const PlayerData& data);
/// Before the engine goes.
void Release();

}
