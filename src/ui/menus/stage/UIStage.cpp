#include "ui/menus/stage/UIStage.h"

#include "stages/progress/WorldProgresses.h"
#include "state/UserClient.h"

void UIStage::OnPopupOpen(const UIPopupArgs& args) {
    // The stage's name on the screen is a menu that nobody gives a user.
    UserClient* user = args.User ? args.User : UserClient::GetLocal();
    _panel->Setup(user);
    const auto* wanted = dynamic_cast<const UIStage_PopupArgs*>(&args);
    const WorldProgress* world = wanted ? user->GetWorldProgresses().GetWorldProgress(wanted->WorldId) : nullptr;
    if (world) _panel->ScrollTo(*world);
}
