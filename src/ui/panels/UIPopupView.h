#pragma once

#include "framework/ui/UIPopupArgs.h"
#include "ui/panels/UIView.h"
#include "ui/popups/IUIPopupListener.h"

/// The inside of a popup, where that isn't about one thing (UIDetail). It listens and is filled once it has its
/// arguments, and no longer when it has closed: from its pool it comes without its old ones. Who needs more of them than
/// the player takes it first:
///
///     void UIMailPopup::OnPopupOpen(const UIPopupArgs& args) {
///         _letters = dynamic_cast<const UIMailPopup_PopupArgs&>(args).Letters;
///         UIPopupView::OnPopupOpen(args);
///     }
class UIPopupView : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override {
        _user = args.User;
        _isOpen = true;
        Refresh();
    }
    void OnPopupClosed() override {
        _isOpen = false;
        StopListening();
    }

protected:
    UserClient* GetUser() const { return _user; }
    bool IsEmpty() const override { return !_isOpen; }

private:
    UserClient* _user = nullptr;
    bool _isOpen = false;
};
