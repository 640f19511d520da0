#pragma once

#include "content/shop/ProductProgress.h"
#include "framework/entities/EntitySpawn.h"
#include "ui/hud/currencies/UICurrencyStatus.h"
#include "ui/menus/UITabbedMenu.h"
#include "ui/panels/UIWidgets.h"

/// What the shop sells, with a page for each kind of product. Chests and passes have menus of their own.
class UIShopMenu final : public UITabbedMenu {
public:
    /// For rows that have no room for all of it.
    void OpenProductDetailPopup(ProductProgress& product) const;

    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

private:
    EntitySpawn _productDetailPopupSpawn;
    UIPart<UICurrencyStatus> _gems{this, "Contents/Gems"};
};

/// What is to be known about one product.
class UIShopMenu_ProductDetail final : public UIDetail<ProductProgress> {
public:
    void UpdateUI() override;

private:
    UIPart<UITextController> _titleTxt{this, "Contents/Title"};
    UIPart<UITextController> _desTxt{this, "Contents/Body/Des"};
};
