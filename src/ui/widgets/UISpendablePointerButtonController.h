#pragma once

#include "framework/ui/ISpend.h"
#include "ui/widgets/UIButtonController.h"

class Image;
class Picture;
class PointerButton;

/// A button with a price, quiet and in red while the player can't pay it. Where its button is a PointerButton, the first step
/// that can't be paid ends a hold, and shakes the price.
class UISpendablePointerButtonController : public UIButtonController {
public:
    /// None: it costs nothing now. The cost is that of one step.
    void SetSpendable(ISpend* spendable, int64_t spendableCost);
    void SetSpendableColorChangeDisabled(bool isDisabled) { _isSpendableColorChangeDisabled = isDisabled; }
    void UpdateUI() override;

    /// None where it can't be held.
    PointerButton* GetPointerButton() const;
    Image* GetSpendableIconImg() const { return _spendableIconImg.Get(); }
    UITextController* GetSpendableAmountTxt() const { return _spendableAmountTxt.Get(); }
    /// Menus that know better than the price switch these themselves.
    SceneObject* GetSpendableGo() const { return _spendableGo.Get(); }
    SceneObject* GetNonSpendableGo() const { return _nonSpendableGo.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void Follow();
    void ShowCost();
    void HandleAmountChanged();
    void HandleStep();

    Ref<Image> _spendableIconImg;
    Ref<UITextController> _spendableAmountTxt;
    /// Shown with a price, and without one.
    Ref<SceneObject> _spendableGo;
    Ref<SceneObject> _nonSpendableGo;

    /// Of the button while the price can't be paid; none: as always.
    const Picture* _shortagePicture = nullptr;
    const Picture* _usualPicture = nullptr;

    Ref<ISpend> _spendable;
    int64_t _spendableCost = 0;
    bool _isSpendableColorChangeDisabled = false;
    int64_t _amount = 0;
    double _lastPayment = -1.0;
    Subscription _amountChanged;
    Subscription _stepped;
};
