#include "ui/dialogs/UINickname.h"

#include "state/UserClient.h"
#include "ui/dialogs/UINicknamePanel.h"
#include "ui/popups/UIPopup.h"
#include "ui/widgets/UIButtonController.h"

void UINickname::Fields(FieldVisitor& fields) { fields("panel", _panel); }

void UINickname::OnPopupOpen(const UIPopupArgs& args) {
    _onClosed = args.OnClosed;
    SetCanClose(false);
    _panel->Initialize(*this);
    _panel->Setup(UserClient::GetLocal());
    _panel->UpdateUI();
}

void UINickname::OnPopupClosed() {
    if (const UIPopupAction onClosed = std::exchange(_onClosed, nullptr)) onClosed(UIPopup::Of(GetObject()));
}

void UINickname::SetCanClose(bool canClose) {
    UIPopup& popup = UIPopup::Of(GetObject());
    popup.SetCanClose(canClose);
    if (popup.GetCloseBtn()) popup.GetCloseBtn()->GetObject().SetActive(canClose);
}

void UINickname::Close() { UIPopup::Of(GetObject()).Close(); }
