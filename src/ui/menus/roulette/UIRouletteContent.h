#pragma once

#include "ui/menus/shop/UIPrice.h"
#include "ui/panels/UIWidgets.h"
#include "ui/panels/UIPopupView.h"

class RouletteItem;

/// One segment of the wheel, with its prize.
class UIRouletteContent_PanelItem final : public UIView {
public:
    void Setup(const RouletteItem& item);

private:
    UIPart<Image> _iconImg{this, "Icon"};
    UIPart<UITextController> _amountTxt{this, "Amount"};
};

/// The wheel of prizes. It can't be closed while it turns; whatever takes it away nevertheless, the prize is shown.
class UIRouletteContent final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void OnPopupClosed() override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void Spin();
    void HandleSpun(const RouletteItem* prize, float rotDegree);
    Routine RotateRoutine(float rotDegree);
    /// Once for each turn.
    void ShowPrize();
    void SetSpinning(bool isSpinning);

    UIPart<SceneObject> _itemContainer{this, "Contents/Body/Wheel"};
    UIPart<UIPrice> _spinBtn{this, "Contents/Body/Spin"};
    /// Degrees in a second.
    float _rotateSpeed = 720.0f;

    /// Won, but not shown yet.
    const RouletteItem* _prize = nullptr;
};
