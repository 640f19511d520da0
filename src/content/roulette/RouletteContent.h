#pragma once

#include "content/IContent.h"

#include <cstdint>
#include <functional>
#include <vector>

class RouletteItem;
class RouletteSettings;
class UserClient;
struct ProductCost;

/// A wheel of prizes, turned for an advertisement. The prize is the player's before the wheel begins to turn.
class RouletteContent final : public IContent {
public:
    static constexpr float MaxDegree = 360.0f;

    /// The prize, none where the wheel doesn't turn, and how far it turns then.
    using SpinCallback = std::function<void(const RouletteItem* prize, float rotDegree)>;

    void Initialize(const ContentSettings& settings) override;

    const std::vector<RouletteItem>& GetItems() const;
    const ProductCost& GetCost() const;
    bool CanSpin(UserClient& user) const;
    /// How often it was turned today, and how often it can be.
    int32_t GetSpinKey(UserClient& user) const;
    int32_t GetMaxSpinKey() const;
    /// Always answers; later, where an advertisement comes first.
    void Spin(UserClient& user, SpinCallback callback) const;

private:
    const RouletteSettings* _settings = nullptr;
};
