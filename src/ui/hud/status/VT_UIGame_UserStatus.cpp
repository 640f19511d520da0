/*
 * Adds a second level bar, fed by the level system of the DeathTree through the same helpers that
 * the base uses for the hero. It also makes the player's own status a VT_ShortGameState.
 */
#include "ui/hud/status/VT_UIGame_UserStatus.h"

#include "engine/core/Fields.h"
#include "game/tree/DeathTree.h"
#include "records/state/ShortGameState.h"
#include "state/UserClient.h"
#include "ui/bars/UISlicedBar.h"

void VT_UIGame_UserStatus::Fields(FieldVisitor& fields) {
    UIGame_UserStatus::Fields(fields);
    fields("deathTreeLevelBar", _deathTreeLevelBar);
}

LevelSystem* VT_UIGame_UserStatus::GetDeathTreeLevel() const {
    const UserClient* user = GetUser();
    return user ? &user->Get<DeathTree>().GetLevelSystem() : nullptr;
}

void VT_UIGame_UserStatus::Follow() {
    // The base has to go first: it resets _whileEnabled, and would drop the subscriptions to the
    // tree if they were already there.
    UIGame_UserStatus::Follow();
    if (LevelSystem* level = GetDeathTreeLevel()) FollowLevel(*level, *_deathTreeLevelBar);
}

void VT_UIGame_UserStatus::UpdateUI() {
    UIGame_UserStatus::UpdateUI();
    if (const LevelSystem* level = GetDeathTreeLevel()) ShowLevel(*level, *_deathTreeLevelBar);
}

void VT_UIGame_UserStatus::OpenUserStatusPopup(const std::string& nickname) {
    // The user is checked before GetNickname, which dereferences it.
    if (GetUser()) Open(nickname.empty() ? GetNickname() : nickname);
}

std::unique_ptr<ShortGameState> VT_UIGame_UserStatus::MakeOwnStatus() const {
    return std::make_unique<VT_ShortGameState>(VT_ShortGameState::NewInstance(GetNickname(), GetUser()->GetPersistentDataNew()));
}
