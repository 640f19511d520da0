#pragma once

#include "ui/hud/currencies/UICurrencyStatus.h"

class InventoryItemData;

/// The currencies that a thing costs, with a short way to where they are synthesized, once that is open.
class UICurrencyStatusDetail final : public Component {
public:
    /// What it costs; those for which there is no room are left out. The way is shown where one of them can be made.
    void Setup(const UserClient& user, const std::vector<const InventoryItemData*>& costs, bool isWayShown);
    void UpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _clicked.Reset(); }

private:
    /// The home menu, and the tab in it, by their names in the data.
    std::string _menu = "CharacterMenu";
    std::string _tab = "CharacterRune";
    Ref<SceneObject> _currencyStatusContainer;
    Ref<UIButtonController> _synthesizeBtn;
    bool _isWayShown = false;
    std::vector<Ref<UICurrencyStatus>> _currencyStatusList;
    Subscription _clicked;
};
