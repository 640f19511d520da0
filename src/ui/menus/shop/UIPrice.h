#pragma once

#include "ui/panels/UIView.h"
#include "ui/widgets/UISpendablePointerButtonController.h"

class Picture;
class UserClient;
struct ProductCost;
struct UITextArgs;

/// Beside a button that buys (`ui/menus/shop/buy_button`): what that costs, be it things, an advertisement or real money.
/// Once all advertisements of today are seen, it says how long the next ones take.
class UIPrice final : public UIView {
public:
    /// The data outlives it. A prior cost is shown to whoever can pay it, since that is taken first.
    void Setup(UserClient& user, const ProductCost& cost, const ProductCost* priorCost = nullptr, double multiplier = 1.0);
    /// It costs nothing, this time.
    void SetupFree();
    /// Shut, whatever it costs, as long as something runs that it has begun.
    void SetHeld(bool isHeld);
    /// What the player gets back on his real money; nothing for 0.
    void ShowMileage(int64_t mileage);
    void UpdateUI() override;

    UISpendablePointerButtonController& GetBtn() const { return *_btn; }
    /// Each tap, however long it lasts.
    Event<>& OnClicked() const { return _btn->GetButton().OnClickedEvent; }

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;
    bool IsEmpty() const override { return !_cost; }

private:
    void ShowPrice();
    /// It may have been shut for another price.
    void Open();
    bool CanPayPrior() const;
    void ShowThings(const ProductCost& cost);
    void ShowAd();
    void ShowText(const UITextArgs& text, const Picture* button);

    UIPart<UISpendablePointerButtonController> _btn{this, "."};
    /// In place of a price in things.
    UIPart<UITextController> _otherTxt{this, "Face/Max"};
    /// Beside hours and minutes that are left, which look like a time of day otherwise.
    UIPart<SceneObject> _clock{this, "Face/Max/Clock"};
    UIPart<SceneObject> _mileage{this, "Mileage"};
    UIPart<UITextController> _mileageTxt{this, "Mileage/Text"};
    const Picture* _adPicture = nullptr;
    /// How the button looks for an advertisement, for real money, and while the store takes none.
    const Picture* _freeButton = nullptr;
    const Picture* _usualButton = nullptr;
    const Picture* _closedButton = nullptr;

    UserClient* _user = nullptr;
    const ProductCost* _cost = nullptr;
    const ProductCost* _priorCost = nullptr;
    double _multiplier = 1.0;
    bool _isHeld = false;
};
