/*
 * Opens the advertisement dialog among the alerts and returns a task that tells whether it was
 * seen to its end.
 */
#include "ui/dialogs/AdDialog.h"

#include "ui/dialogs/UIAdvertisement.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

Task<bool> AdDialog::ShowRewardedAsync() {
    auto args = std::make_unique<UIAdvertisement_PopupArgs>();
    // Taken before the arguments are moved into the popup; afterwards args is null and the task
    // could no longer be reached.
    const Task<bool> seen = args->Seen.GetTask();
    const UIManager& ui = UIManager::GetInstance();
    UIManager::GetPopupOpener().OpenPopup(ui.GetAdvertisement(), std::move(args), ui.GetAlertContainer());
    return seen;
}
