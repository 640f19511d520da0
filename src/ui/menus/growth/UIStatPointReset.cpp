/*
 * Shows the panel's own reset text and closes the popup once ResetStats returns true.
 */
#include "ui/menus/growth/UIStatPointReset.h"

void UIStatPointReset::Listen(Subscriptions& on) {
    on += _resetBtn->GetButton().OnClickedEvent.Add([this] {
        if (GetThing().ResetStats()) UIPopup::Of(GetObject()).Close();
    });
}

void UIStatPointReset::UpdateUI() { _txt->SetText(GetThing().GetResetText()); }
