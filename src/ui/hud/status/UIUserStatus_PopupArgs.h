#pragma once

#include "framework/ui/UIPopupArgs.h"
#include "records/state/ShortGameState.h"

#include <memory>
#include <string>

/// Whose status is to be shown: the player's own comes along, that of others is asked for by their nickname.
struct UIUserStatus_PopupArgs : UIPopupArgs {
    std::shared_ptr<ShortGameState> UserStatus;
    std::string Nickname;
};
