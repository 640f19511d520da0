#pragma once

#include "ui/hud/currencies/UICurrencyStatus.h"

/// The currencies that a thing costs, with a short way to where they are synthesized.
class UICurrencyStatusDetail final : public Component {
public:
    void Setup(UserClient* user);
    void UpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _clicked.Reset(); }

private:
    /// The home menu, and the tab in it.
    int32_t _mainMenuIndex = 1;
    int32_t _subMenuIndex = 5;
    Ref<SceneObject> _currencyStatusContainer;
    Ref<UIButtonController> _synthesizeBtn;
    std::vector<Ref<UICurrencyStatus>> _currencyStatusList;
    Subscription _clicked;
};
