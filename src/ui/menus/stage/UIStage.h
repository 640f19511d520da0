#pragma once

#include "framework/ui/UIPopupArgs.h"
#include "ui/menus/stage/UIStage_Panel.h"
#include "state/UserClient.h"
#include "ui/popups/IUIPopupListener.h"

/// The page of the normal worlds as a popup of its own.
class UIStage final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override { _panel->Setup(args.User ? args.User : UserClient::GetLocal()); }
    void OnPopupClosed() override {}

private:
    UIPart<UIStage_Panel> _panel{this, "Contents/Body/Stage"};
};
