/*
 * Names the product list to the visitor, after the base settings.
 */
#include "content/shop/ShopSettingsSo.h"

#include "engine/core/Fields.h"

void ShopSettingsSo::Fields(FieldVisitor& fields) {
    GamerServiceSettingsTSo::Fields(fields);
    fields("products", _products);
}
