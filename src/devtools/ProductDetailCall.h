#pragma once

#include "devtools/GalleryCall.h"
#include "records/values/SerializableGuid.h"

/// A button for what is to be known about one product: the shop's cards have room for all of it.
class ProductDetailCall final : public GalleryCall {
public:
    void Fields(FieldVisitor& fields) override;

protected:
    std::unique_ptr<UIPopupArgs> MakeArgs() const override;

private:
    SerializableGuid _productId;
};
