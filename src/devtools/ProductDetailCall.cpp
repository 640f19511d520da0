/*
 * Looks up the local user's progress for the configured product and hands it to the detail popup.
 * There must be a local user by the time MakeArgs runs.
 */
#include "devtools/ProductDetailCall.h"

#include "content/shop/ShopProgress.h"
#include "state/UserClient.h"
#include "ui/panels/UIDetail.h"

void ProductDetailCall::Fields(FieldVisitor& fields) {
    GalleryCall::Fields(fields);
    fields("productId", _productId);
}

std::unique_ptr<UIPopupArgs> ProductDetailCall::MakeArgs() const {
    auto args = std::make_unique<UIDetail_PopupArgs<ProductProgress>>();
    args->Thing = UserClient::GetLocal()->Get<ShopProgress>().GetProductProgress(_productId.GetShortId());
    return args;
}
