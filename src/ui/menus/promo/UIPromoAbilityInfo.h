#pragma once

#include "progression/growth/PromoSettings.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIWidgets.h"

#include <span>

struct UIPromoAbilityInfo_PopupArgs : UIPopupArgs {
    /// A row for every grade of each ability.
    std::vector<DiceAbilityData> DiceAbilities;
};

/// How much of one ability each grade brings.
class UIPromoAbilityInfo_PanelItem final : public UIView {
public:
    /// From grade 0 on.
    void Show(std::span<const DiceAbilityData> grades);

private:
    UIPart<UITextController> _nameTxt{this, "Name"};
    /// A label for each grade.
    UIPart<SceneObject> _rates{this, "Rates"};
};

/// What the dice can show.
class UIPromoAbilityInfo final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

private:
    UIRows<UIPromoAbilityInfo_PanelItem> _rows{this, "Contents/Body/Rows"};
    std::vector<DiceAbilityData> _diceAbilities;
};
