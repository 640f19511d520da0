#pragma once

#include "ui/hud/currencies/UICurrencyStatus.h"

/// The currencies at the top of the battle.
class UICurrencyStatusGroup final : public Component {
public:
    void Setup(UserClient* user);
    void UpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    Ref<SceneObject> _currencyStatusContainer;
    std::vector<Ref<UICurrencyStatus>> _currencyStatusList;
};
