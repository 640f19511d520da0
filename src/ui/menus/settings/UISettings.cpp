/*
 * Hands the local user to the settings panel whenever the popup opens.
 */
#include "ui/menus/settings/UISettings.h"

#include "framework/ui/UIPopupArgs.h"
#include "state/UserClient.h"

void UISettings::OnPopupOpen(const UIPopupArgs&) { _panel->Setup(UserClient::GetLocal()); }
