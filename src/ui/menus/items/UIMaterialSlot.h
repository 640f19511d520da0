#pragma once

#include "ui/bars/UISlicedBar.h"
#include "ui/panels/UIWidgets.h"

/// Something that is needed, and how much of it the player has.
class UIMaterialSlot final : public UIView {
public:
    /// Without an icon it keeps its own.
    void Show(const UITextArgs& name, int64_t amount, int64_t maxAmount, const Picture* icon);

private:
    UIPart<Image> _iconImg{this, "Icon"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UISlicedBar> _bar{this, "Bar"};
};
