/*
 * Builds one progress for each product the shop sells, lays the saved state over it, and writes
 * that state back on saving. Loading comes first, since lookups, activation and saving walk only
 * the products it has made. A chest product points to a chest that the chest collection owns; that
 * collection loads and saves the chest's state itself.
 */
#include "content/shop/ShopProgress.h"

#include "content/shop/ShopServiceClient.h"

#include <algorithm>

ProductProgress* ShopProgress::GetProductProgress(uint32_t id) const {
    return FindProductProgress([=](const ProductProgress& product) { return product.GetId() == id; });
}

std::vector<ProductProgress*> ShopProgress::GetProductProgressesByType(EProductItemType type) const {
    std::vector<ProductProgress*> products;
    for (const auto& product : _products) {
        if (product->GetData().productItemType == type) products.push_back(product.get());
    }
    return products;
}

ProductProgress* ShopProgress::FindProductProgress(const std::function<bool(const ProductProgress&)>& match) const {
    const auto found = std::ranges::find_if(_products, [&](const auto& product) { return match(*product); });
    return found == _products.end() ? nullptr : found->get();
}

// Products and chests must exist before saved values can be matched to them, hence the order. A
// chest product needs at least one entry in args, as its chest is read from the first.
void ShopProgress::LoadPersistentDataNew(const NewModels::ShopProgress& data) {
    if (!ShopServiceClient::HasInstance()) return;
    for (const ProductData& product : ShopServiceClient::GetInstance().GetProductAll()) {
        Chest* chest = product.productItemType == EProductItemType::Chest ? &_chests.AddChest(*product.args.front().reward.chest) : nullptr;
        _products.push_back(std::make_unique<ProductProgress>(product, chest, _user));
    }
    // A saved id that the shop doesn't sell is skipped, and a product without a saved entry stays
    // as it was made.
    for (const auto& [id, stored] : data.products) {
        if (ProductProgress* product = GetProductProgress(id)) product->LoadPersistentDataNew(stored);
    }
    _chests.LoadPersistentDataNew(data.chests);
}

void ShopProgress::Activate() {
    for (const auto& product : _products) product->Activate();
    _chests.Activate();
}

// Entries in data whose id has no product here are left as they are.
void ShopProgress::UpdatePersistentDataNew(NewModels::ShopProgress& data) const {
    for (const auto& product : _products) data.products[product->GetId()] = product->GetPersistentDataNew();
    _chests.UpdatePersistentDataNew(data.chests);
}
