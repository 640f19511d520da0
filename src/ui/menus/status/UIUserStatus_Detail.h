#pragma once

#include "progression/stats/UnitStat.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIWidgets.h"

struct UIUserStatus_Detail_PopupArgs : UIPopupArgs {
    std::string TitleKey;
    std::vector<UnitStat*> Attributes;
};

/// One stat as it is now.
class UIUserStatus_Attribute final : public UIRow<UnitStat> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _valueTxt{this, "Value"};
};

/// All stats of one of the player's fighters that he may see.
class UIUserStatus_Detail final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

private:
    UIRows<UIUserStatus_Attribute> _uiStats{this, "Contents/Body/List/Content"};
};
