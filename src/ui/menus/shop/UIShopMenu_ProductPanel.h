#pragma once

#include "ui/menus/shop/UIShopMenu_ProductPanelItem.h"
#include "ui/panels/UIPanel.h"

/// All products of one kind.
class UIShopMenu_ProductPanel : public UIPanel {
public:
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;
    virtual std::vector<ProductProgress*> FindProducts() const;

private:
    EProductItemType _productItemType = EProductItemType::None;
    bool _showRewardPopupOnBuyCompleted = true;
    UIRows<UIShopMenu_ProductPanelItem> _rows{this, "List/Content"};
};

/// Outfits, with a tab for what is worn and one for what is held.
class UIShopMenu_CostumePanel final : public UIShopMenu_ProductPanel {
protected:
    void Listen(Subscriptions& on) override;
    std::vector<ProductProgress*> FindProducts() const override;

private:
    UIPart<UITabGroup> _tabGroup{this, "Sorts"};
};
