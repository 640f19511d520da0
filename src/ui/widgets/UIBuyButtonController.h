#pragma once

#include "ui/widgets/UIButtonController.h"

class Image;

/// Buys one thing; its menu sets the icon of what that costs.
class UIBuyButtonController final : public UIButtonController {
public:
    Image* GetCostIconImg() const { return _costIconImg.Get(); }

    void Fields(FieldVisitor& fields) override;

private:
    Ref<Image> _costIconImg;
};
