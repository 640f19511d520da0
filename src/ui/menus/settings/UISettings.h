/*
 * A shell around the settings panel, with no state of its own; opening it sets the panel up.
 */
#pragma once

#include "ui/menus/settings/UISettings_Panel.h"
#include "ui/popups/IUIPopupListener.h"

/// The popup of the settings.
class UISettings final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

private:
    UIPart<UISettings_Panel> _panel{this, "Contents/Body"};
};
