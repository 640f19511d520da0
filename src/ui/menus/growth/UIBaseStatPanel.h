#pragma once

#include "ui/menus/growth/UIGrowthPanel.h"

class StatSystem;

/// The page on which a unit's stats are trained with the points that its levels bring, and which can give them back.
class UIBaseStatPanel : public UIGrowthPanel {
public:
    Price GetLevelUpPrice(const GrowthLine& line) const override;
    TryResult LevelUp(GrowthLine& line) override;
    void UpdateUI() override;

    /// Those of the user.
    virtual StatSystem& GetStats() const = 0;
    /// What it costs to have all points back.
    UITextArgs GetResetText() const;
    /// Whether they were given back; if not, the player is told why.
    bool ResetStats() const;

protected:
    void Listen(Subscriptions& on) override;
    std::vector<GrowthLine*> GetLines() const override;
    const LevelUpOptions* GetLevelUpOptions() const override;

private:
    void UpdateStatPointUI();
    /// Asks whether to pay for having all points back: in the popup that the settings name, otherwise in an alert.
    void OpenStatPointResetPopup();

    UIPart<UITextController> _statPointTxt{this, "Points/Text"};
    UIPart<UIButtonController> _statPointResetBtn{this, "Points/Reset"};
};
