#pragma once

#include "content/shop/ProductProgress.h"
#include "engine/ui/LocalizedText.h"
#include "ui/menus/shop/UIPrice.h"
#include "ui/panels/UIWidgets.h"
#include "ui/rewards/UIRewardSlot.h"

/// One product of the shop: what it is, how often it can still be bought, and the button that buys it.
class UIShopMenu_ProductPanelItem : public UIRow<ProductProgress> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;
    /// What one purchase gives. The first product args are the shop's.
    const ProductArgs& GetArgs() const { return GetThing().GetData().args.front(); }

private:
    void ShowWhat();

    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<Image> _iconImg{this, "Icon"};
    UIPart<UITextController> _rewardAmountTxt{this, "Amount"};
    UIPart<UITextController> _quantityTxt{this, "Limit"};
    UIPart<UIPrice> _buyBtn{this, "Buy"};
    UIPart<UILock> _lock{this, "Lock"};
    /// Nothing is left of it until it begins anew.
    UIPart<SceneObject> _purchased{this, "Sold"};
    UIPart<LocalizedText> _purchasedTxt{this, "Sold/Text"};
};

/// One that is a whole collection of things.
class UIShopMenu_PackagePanelItem final : public UIShopMenu_ProductPanelItem {
public:
    void UpdateUI() override;

private:
    UIPart<UITextController> _desTxt{this, "Des"};
    UIRows<UIRewardSlot> _rewardSlots{this, "Rewards", "slot"};
};
