/*
 * Keeps the one local player in a shared slot. Make fills the slot and hands the gamer service
 * manager a bare pointer to him; Release detaches the managers that exist and then destroys him.
 */
#include "startup/LocalUser.h"

#include "engine/core/SharedState.h"
#include "game/VT_UserClient.h"
#include "net/NetworkManagerClient.h"
#include "net/services/GamerServiceManagerClient.h"
#include "startup/PlayerPieces.h"
#include "state/CloudSaveServiceClient.h"

namespace LocalUser {

static SharedState<std::unique_ptr<VT_UserClient>> user;

VT_UserClient& Make(const UserSettings& settings, const PlayerData& data) {
    *user = std::make_unique<VT_UserClient>(settings, data, AddPlayerPieces);
    GamerServiceManagerClient::GetInstance().SetLocalUser(user->get());
    return **user;
}

void Release() {
    if (NetworkManagerClient::HasInstance()) NetworkManagerClient::GetInstance().ReleaseUser();
    if (CloudSaveServiceClient::HasInstance()) CloudSaveServiceClient::GetInstance().SetGameStateSource(nullptr);
    if (GamerServiceManagerClient::HasInstance()) GamerServiceManagerClient::GetInstance().SetLocalUser(nullptr);
    // Comes last, since the gamer service manager holds a bare pointer until the line above clears
    // it.
    user->reset();
}

}
