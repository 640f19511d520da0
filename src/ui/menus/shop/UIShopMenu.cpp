/*
 * Shows the player's gems in the shop and opens the popup with a product's title and description.
 * The menu holds that popup's spawn, so a row needs none of its own.
 */
#include "ui/menus/shop/UIShopMenu.h"

void UIShopMenu::Fields(FieldVisitor& fields) {
    UITabbedMenu::Fields(fields);
    fields("productDetailPopupSpawn", _productDetailPopupSpawn);
}

void UIShopMenu::UpdateUI() {
    _gems->Setup(*GetUser());
    _gems->UpdateUI();
}

void UIShopMenu::OpenProductDetailPopup(ProductProgress& product) const { UIShopMenu_ProductDetail::Open(_productDetailPopupSpawn, product); }

void UIShopMenu_ProductDetail::UpdateUI() {
    _titleTxt->SetText(GetThing().GetData().localizedName.strKey, true);
    _desTxt->SetText(GetThing().GetData().localizedDes.strKey, true);
}
