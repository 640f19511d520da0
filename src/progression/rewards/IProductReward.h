#pragma once

/// Something that a product of the shop can give: money, a chest. The shop knows how, by its class.
class IProductReward {
public:
    virtual ~IProductReward() = default;
};
