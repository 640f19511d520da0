/*
 * Draws the level options as tabs, takes over the chosen one and then shows a row for each line
 * that the subclass names.
 */
#include "ui/menus/growth/UIGrowthPanel.h"

#include "progression/growth/GrowthLine.h"
#include "progression/growth/LevelUpOptions.h"
#include "ui/panels/UITab.h"

void UIGrowthPanel::Listen(Subscriptions& on) {
    on += _optionTabGroup->OnActivatedTabChangedEvent.Add([this] { UpdateUI(); });
}

// The option itself changes only in UpdateUI, so the caller has to redraw afterwards.
void UIGrowthPanel::ResetLevelUpOption() { _optionTabGroup->ActivateTab(0, false); }

void UIGrowthPanel::UpdateUI() {
    const LevelUpOptions* options = GetLevelUpOptions();
    const size_t count = options ? options->options.size() : 0;
    _optionTabGroup->GetObject().SetActive(IsShowingLevelUpOptions());
    for (size_t i = 0; i < _optionTabGroup->GetTabs().size(); ++i) {
        UITab& tab = _optionTabGroup->GetTab(i);
        // Tabs beyond the options are hidden: with three options and five tabs, the last two.
        tab.GetObject().SetActive(i < count);
        if (i < count) tab.SetName("X " + std::to_string(options->options[i].level), false);
    }
    // Without options the last choice stays.
    if (IsShowingLevelUpOptions()) {
        const size_t chosen = _optionTabGroup->GetActivatedIndex();
        // With levels 1, 10 and 100, tab 1 gives 10. A tab beyond the options gives 1, and so does
        // a unit without any, since a count of 0 keeps the null pointer from being read.
        _activatedLevelUpOption = chosen < count ? options->options[chosen].level : 1;
    }
    // Comes last because prices depend on the option set above.
    _rows.Show(GetLines());
}
