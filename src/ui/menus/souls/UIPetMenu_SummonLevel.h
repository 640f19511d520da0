#pragma once

#include "ui/menus/status/UIUserStatus_Detail.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIWidgets.h"

/// How readily pets rise: how often the fallen leave a body, and how many may lie there for how long.
class UIPetMenu_SummonLevel final : public UIPopupView {
public:
    void UpdateUI() override;

private:
    UIPart<UITextController> _levelTxt{this, "Contents/Body/Level"};
    UIRows<UIUserStatus_Attribute> _spawnRates{this, "Contents/Body/Rates"};
};
