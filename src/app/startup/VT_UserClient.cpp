/*
 * Adds the death tree to what a user owns. Loading, activating and writing back each call
 * UserClient first and then do the same for the tree, so the tree finds the other parts loaded or
 * active. Changes of its power reach the UserStats through an event.
 */
#include "game/VT_UserClient.h"

#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeData.h"
#include "game/tree/DeathTreePowerTracer.h"
#include "game/VT_PlayerData.h"
#include "progression/hero/UserStats.h"

/// One that can't grow, for players whose data names none.
static const DeathTreeData& GetTreeOf(const PlayerData& player) {
    static const DeathTreeData nothing;
    const auto* data = dynamic_cast<const VT_PlayerData*>(&player);
    // A cast of pointers gives null for other player data and doesn't throw, so a wrong type and a
    // missing tree both end at the same fallback.
    return data && data->GetDefaultDeathTree() ? *data->GetDefaultDeathTree() : nothing;
}

VT_UserClient* VT_UserClient::GetLocal() { return dynamic_cast<VT_UserClient*>(UserClient::GetLocal()); }

VT_UserClient::VT_UserClient(UserSettings settings, const PlayerData& playerData)
    : UserClient(std::move(settings), playerData), _deathTree(std::make_unique<DeathTree>(GetTreeOf(playerData), *this)) {}

VT_UserClient::~VT_UserClient() = default;

void VT_UserClient::LoadPersistentDataNew(const NewModels::VT_GameState& state) {
    UserClient::LoadPersistentDataNew(state);
    _deathTree->LoadPersistentDataNew(state.deathTree);
}

void VT_UserClient::Activate() {
    UserClient::Activate();
    _deathTree->Activate();
    // Subscribed at the end, when UserClient::Activate has already activated the UserStats that
    // take the number.
    _onTreePowerChanged = DeathTreePowerTracer::OnPowerChangedEvent->Add([this](int64_t power) { GetUserStats().HandleDeathTreePowerChanged(power); });
}

void VT_UserClient::UpdatePersistentDataNew(NewModels::VT_GameState& state) const {
    UserClient::UpdatePersistentDataNew(state);
    _deathTree->UpdatePersistentDataNew(state.deathTree);
}
