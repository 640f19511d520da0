#pragma once

#include "engine/core/Event.h"
#include "ui/panels/UIView.h"

class Button;
class ProductProgress;
class UIPrice;
class UserClient;

/// The buttons that open one chest, each at a price of its own: the k-th is the product's k-th args. They lie in the menu,
/// and below a chest that has just been opened.
class UIChestOpenButtons final : public UIView {
public:
    /// Which one.
    Event<int32_t> OnOpenClickedEvent;

    void Setup(UserClient& user, ProductProgress& product, int32_t multiplier = 1);
    void UpdateUI() override;

    Button& GetButton(size_t index) const;

protected:
    void Listen(Subscriptions& on) override;
    bool IsEmpty() const override { return !_product; }

private:
    std::vector<UIPrice*> FindPrices() const;

    UserClient* _user = nullptr;
    Ref<ProductProgress> _product;
    int32_t _multiplier = 1;
};
