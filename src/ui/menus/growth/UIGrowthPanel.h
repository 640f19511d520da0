#pragma once

#include "framework/ui/TryResult.h"
#include "ui/menus/growth/UIGrowthPanelItem.h"
#include "ui/panels/UIPanel.h"

class UnitManager;
struct LevelUpOptions;

/// Base of the pages on which a unit grows: a row for each line of growth, and tabs that say how many levels one press
/// buys. Subclasses name the lines, their prices, and who sells.
class UIGrowthPanel : public UIPanel {
public:
    struct Price {
        /// None: nothing is for sale.
        ISpend* Spendable = nullptr;
        int64_t Amount = 0;
    };

    /// Of what one press buys now.
    virtual Price GetLevelUpPrice(const GrowthLine& line) const = 0;
    /// One press.
    virtual TryResult LevelUp(GrowthLine& line) = 0;
    /// How many levels that is; fewer are bought where fewer are left.
    int32_t GetActivatedLevelUpOption() const { return _activatedLevelUpOption; }

    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;
    virtual UnitManager& GetUnitManager() const = 0;
    virtual std::vector<GrowthLine*> GetLines() const = 0;
    /// None where the unit can't grow here.
    virtual const LevelUpOptions* GetLevelUpOptions() const = 0;
    virtual bool IsShowingLevelUpOptions() const { return true; }
    /// Back to the first one, which no event tells.
    void ResetLevelUpOption();

private:
    UIRows<UIGrowthPanelItem> _rows{this, "List/Content"};
    /// Its tab k stands for option k.
    UIPart<UITabGroup> _optionTabGroup{this, "LevelOptions"};
    int32_t _activatedLevelUpOption = 1;
};
