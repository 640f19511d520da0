/*
 * Sets the panel up for the local user before handing it to the popup as its Thing.
 */
#include "devtools/StatResetCall.h"

#include "state/UserClient.h"
#include "ui/menus/growth/UIBaseStatPanel.h"

void StatResetCall::Fields(FieldVisitor& fields) {
    GalleryCall::Fields(fields);
    fields("panel", _panel);
}

std::unique_ptr<UIPopupArgs> StatResetCall::MakeArgs() const {
    _panel->Setup(UserClient::GetLocal());
    auto args = std::make_unique<UIDetail_PopupArgs<UIBaseStatPanel>>();
    args->Thing = _panel;
    return args;
}
