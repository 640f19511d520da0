/*
 * Trains a unit's stats with stat points and offers to give the points back. Rows get price and
 * purchase from here, both by the base's level option. A change in points redraws only their text
 * and the reset button, while a reset redraws the whole page. Resetting goes through a popup, if
 * the settings name one, or else through an alert.
 */
#include "ui/menus/growth/UIBaseStatPanel.h"

#include "engine/ui/LocalizedText.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "progression/growth/Stat.h"
#include "progression/growth/StatSystem.h"
#include "progression/growth/UnitManager.h"
#include "progression/growth/UnitManagerSettings.h"
#include "progression/items/InventoryItemData.h"
#include "ui/menus/growth/UIStatPointReset.h"

void UIBaseStatPanel::Listen(Subscriptions& on) {
    UIGrowthPanel::Listen(on);
    on += _statPointResetBtn->GetButton().OnClickedEvent.Add([this] { OpenStatPointResetPopup(); });
    on += GetStats().GetStatPoint().OnAmountChangedEvent.Add([this](ISpend&) { UpdateStatPointUI(); });
    // No line tells of it, and each has another price now.
    on += GetUnitManager().OnStatsResetEvent.Add([this] { UpdateUI(); });
}

const LevelUpOptions* UIBaseStatPanel::GetLevelUpOptions() const {
    // A unit without stat settings has no options, which the base takes as a count of 0.
    const StatSettings* settings = GetUnitManager().GetUnitSettings().GetStats();
    return settings ? &settings->GetStatLevelUpOptions() : nullptr;
}

std::vector<GrowthLine*> UIBaseStatPanel::GetLines() const {
    std::vector<GrowthLine*> lines;
    for (const auto& stat : GetStats().GetStatAll()) lines.push_back(stat.get());
    return lines;
}

UIGrowthPanel::Price UIBaseStatPanel::GetLevelUpPrice(const GrowthLine& line) const {
    // Every stat is paid from the same stat points, so no inventory is searched. The cast throws
    // for a line that is no Stat; GetLines lists nothing else.
    return {&GetStats().GetStatPoint(), dynamic_cast<const Stat&>(line).GetLevelUpCost(GetActivatedLevelUpOption())};
}

TryResult UIBaseStatPanel::LevelUp(GrowthLine& line) { return GetUnitManager().LevelUpStat(GetStats(), line.GetId(), GetActivatedLevelUpOption()); }

void UIBaseStatPanel::UpdateUI() {
    UIGrowthPanel::UpdateUI();
    UpdateStatPointUI();
}

void UIBaseStatPanel::UpdateStatPointUI() {
    const StatPoint& points = GetStats().GetStatPoint();
    // The numbers are a suffix to the translated name, such as ": 12/40" for 12 points of at most
    // 40. It is set before SetText, so that the text made there includes it.
    _statPointTxt->GetLocalize()->SetSuffix(": " + std::to_string(points.GetAmount()) + "/" + std::to_string(points.GetMaxAmount()));
    _statPointTxt->SetText(LocalizedTextKey::Stat_Point_Name, true);
    // Nobody pays for having nothing back.
    _statPointResetBtn->SetUsable(points.GetSpendAmount() > 0);
}

UITextArgs UIBaseStatPanel::GetResetText() const {
    const ItemCost cost = GetStats().GetResetCost();
    UITextArgs message("Stat_PointReset_Des", true, {{"Amount", std::to_string(cost.Amount)}});
    // A cost without an item leaves the parameter out. Otherwise the item's text key is passed,
    // not a finished name.
    if (cost.Item) message.ParameterValues["Item"] = cost.Item->GetLocalizedName().strKey;
    return message;
}

bool UIBaseStatPanel::ResetStats() const { return GameUi::Get().Check(GetUnitManager().ResetStats(*GetUser(), GetStats())); }

void UIBaseStatPanel::OpenStatPointResetPopup() {
    const StatSettings* settings = GetUnitManager().GetUnitSettings().GetStats();
    // That popup is handed this panel, whose GetResetText and ResetStats are public for such use.
    if (settings && settings->GetStatPointResetPopup().IsValid()) return UIStatPointReset::Open(settings->GetStatPointResetPopup(), *this);
    // Captures the manager, the stats and the user instead of this panel, so the answer doesn't
    // need the panel, but those three must live until it comes. The alert is closed only after a
    // successful reset; a refused one leaves it open. The price in the text is that of the moment
    // it opens.
    GameUi::Get().OpenAlertAsync(AlertTags::StatPointReset, [&unitManager = GetUnitManager(), &stats = GetStats(), user = GetUser()] {
        // The alert is still on top.
        if (GameUi::Get().Check(unitManager.ResetStats(*user, stats))) GameUi::Get().ClosePopupByEscape();
    }, GetResetText());
}
