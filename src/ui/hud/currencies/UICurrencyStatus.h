#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class Currency;
class CurrencyData;
class Image;
class Picture;
class SceneObject;
class UIButtonController;
class UITextController;
class UserClient;

/// How much of one currency the player has. A tap leads to the menu where it is earned or spent.
class UICurrencyStatus final : public Component {
public:
    void Setup(Currency* currency);
    /// With the player's own, if he can have it.
    void Setup(const UserClient& user);
    void UpdateUI();
    /// Something else in its place, such as a cost.
    void UpdateUI(std::string_view costTxt, const Picture* icon);

    /// 0 for one that only shows costs.
    uint32_t GetCurrencyId() const;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

    /// Those directly below an object, hidden ones too.
    static std::vector<Ref<UICurrencyStatus>> FindIn(const SceneObject& container);

private:
    void Follow();
    void HandleBtnClicked() const;

    /// The home menu that a tap opens, by its name in the data; none where it does nothing.
    std::string _menu;
    const CurrencyData* _currencyData = nullptr;
    Ref<UIButtonController> _btn;
    Ref<Image> _iconImg;
    Ref<UITextController> _amountTxt;

    Ref<Currency> _currency;
    Subscriptions _whileEnabled;
};
