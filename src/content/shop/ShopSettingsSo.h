/*
 * Holds the products the shop sells; Fields fills the list, and others may only read it.
 */
#pragma once

#include "content/shop/ProductData.h"
#include "net/services/FeatureSettings.h"

class ShopSettingsSo final : public GamerServiceSettingsTSo<ShopSettings> {
public:
    const std::vector<ProductData>& GetProducts() const { return _products; }

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<ProductData> _products;
};
