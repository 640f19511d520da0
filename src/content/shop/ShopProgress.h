#pragma once

#include "content/shop/ProductProgress.h"
#include "progression/rewards/ChestProgresses.h"

#include <functional>

/// What a player has of the shop: each product, and his chests. The shop's client is there before it is loaded.
class ShopProgress {
public:
    explicit ShopProgress(UserClient& user) : _chests(user), _user(user) {}

    ChestProgresses& GetChestProgresses() { return _chests; }
    /// None where there is no such product.
    ProductProgress* GetProductProgress(uint32_t id) const;
    /// In the shop's order.
    std::vector<ProductProgress*> GetProductProgressesByType(EProductItemType type) const;
    /// The first one that matches.
    ProductProgress* FindProductProgress(const std::function<bool(const ProductProgress&)>& match) const;

    void LoadPersistentDataNew(const NewModels::ShopProgress& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::ShopProgress& data) const;

private:
    /// Before the products, which know theirs.
    ChestProgresses _chests;
    std::vector<std::unique_ptr<ProductProgress>> _products;
    UserClient& _user;
};
