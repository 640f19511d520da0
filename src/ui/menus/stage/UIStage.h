#pragma once

#include "framework/ui/UIPopupArgs.h"
#include "ui/menus/stage/UIStage_Panel.h"
#include "ui/popups/IUIPopupListener.h"

struct UIStage_PopupArgs : UIPopupArgs {
    /// The world that shall be in view; 0: the one that is played.
    uint32_t WorldId = 0;
};

/// The page of the normal worlds as a popup of its own.
class UIStage final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

private:
    UIPart<UIStage_Panel> _panel{this, "Contents/Body/Stage"};
};
