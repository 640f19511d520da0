/*
 * Pairs the shop page of an event with the row for a single product. The page gives each row its
 * data through Setup, and from then on the row handles its own clicks and redraws.
 */
#pragma once

#include "ui/menus/events/UIEventMenu_Panel.h"

struct EventProduct;
class ShopEventProgress;

/// One thing that an event sells.
class UIEventMenu_ShopPanelItem final : public UIView {
public:
    void Setup(ShopEventProgress& progress, const EventProduct& product);
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;
    // Setup sets progress and product together, so testing one of them is enough.
    bool IsEmpty() const override { return !_progress; }

private:
    void Buy();

    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<Image> _iconImg{this, "Icon"};
    UIPart<UITextController> _quantityTxt{this, "Limit"};
    UIPart<UITextController> _rewardAmountTxt{this, "Amount"};
    // Shown only for a limited product of which none is left.
    UIPart<SceneObject> _purchasedRt{this, "Sold"};
    UIPart<UISpendablePointerButtonController> _buyBtn{this, "Buy"};
    Ref<ShopEventProgress> _progress;
    // Points to a product that the row doesn't own.
    const EventProduct* _product = nullptr;
};

/// What an event sells for the things that fall while it runs.
class UIEventMenu_ShopPanel final : public UIEventMenu_Panel {
public:
    void UpdateUI() override;

private:
    UIRows<UIEventMenu_ShopPanelItem> _items{this, "List/Content"};
};
