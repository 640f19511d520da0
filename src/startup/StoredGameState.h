#pragma once

#include "engine/core/Async.h"
#include "records/state/GameState.h"

class UserClient;
struct TestSwitches;
enum class EWelcomeResult : uint8_t;

/// Where the player's state comes from when he starts the game.
namespace StoredGameState {

/// The server's. A player who has none there gets that of his old save on this device, or else the initial one, and it is
/// uploaded before he goes on. Either way the server knows by then that he is here once more: of two devices, the one that
/// came later counts. Throws StartRefused when that can't be done.
Task<> LoadAsync(UserClient& user, const NewModels::VT_GameState& initial, EWelcomeResult welcome, CancelToken token);

/// For trying things out: that of the player whom the switches name. Throws StartRefused where the server doesn't give it.
Task<> BorrowAsync(UserClient& user, const TestSwitches& test);

/// In the server's form; nothing for a player who has no such save. Throws StartRefused for one that can't be read, and
/// leaves it as it is: beginning anew would bury it.
std::optional<NewModels::VT_GameState> LoadFromOldGameState(const UserClient& user);

}
