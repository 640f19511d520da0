#pragma once

#include "ui/menus/growth/UIBaseStatPanel.h"

/// Asks whether to pay for having all points of a page back. It stays open while they can't be paid.
class UIStatPointReset final : public UIDetail<UIBaseStatPanel> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UITextController> _txt{this, "Contents/Body/Text"};
    UIPart<UIButtonController> _resetBtn{this, "Contents/Body/Reset"};
};
