/*
 * Fills a popup with a list of stats and keeps its rows current. Opening it drops the stats that
 * have no data or are marked Hidden and hands the rest to the rows; a row redraws itself when its
 * stat reports a new value. That filter is also what lets a row use its stat's data without a null
 * check.
 */
#include "ui/menus/status/UIUserStatus_Detail.h"

#include "progression/stats/UnitStatData.h"
#include "progression/stats/UnitStatManager.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/StringUtils.h"

#include <cmath>

static bool IsStatShown(const UnitStat* stat) {
    const UnitStatData* data = UnitStatManager::GetUnitStatData(stat->GetName());
    return data && data->GetDisplay() != EStatDisplay::Hidden;
}

static std::string GetStatText(const UnitStat& stat, const UnitStatData& data) {
    static constexpr int Decimals = 3;
    const double value = stat.GetCurrentValue();
    // IsPercentValue outranks the display kind, and the value goes in unshifted.
    if (data.IsPercentValue()) return StringUtils::ToPercentStringUntilDecimalPoint(value, Decimals);
    switch (data.GetDisplay()) {
    // The ratio counts from 1, so 1.25 is shown as an increase of 0.25.
    case EStatDisplay::IncreasePercent: return StringUtils::ToPercentStringUntilDecimalPoint(stat.GetIncreaseRatio() - 1.0, Decimals);
    // Only the distance from 1 counts, not its direction: 1.5 and 0.5 both give 0.5.
    case EStatDisplay::Percent: return StringUtils::ToPercentStringUntilDecimalPoint(std::abs(value - 1.0), Decimals);
    case EStatDisplay::Flat: return FlexibleNumber::ToStringFrom(ToInt64(value));
    default: return "";
    }
}

void UIUserStatus_Attribute::Listen(Subscriptions& on) {
    on += GetThing().OnValueChangedEvent.Add([this](UnitStat&) { UpdateUI(); });
}

void UIUserStatus_Attribute::UpdateUI() {
    const UnitStatData& data = *UnitStatManager::GetUnitStatData(GetThing().GetName());
    _nameTxt->SetText(data.GetLocalizedName().strKey, true);
    _valueTxt->SetText(GetStatText(GetThing(), data), false);
}

void UIUserStatus_Detail::OnPopupOpen(const UIPopupArgs& args) {
    const auto& detail = dynamic_cast<const UIUserStatus_Detail_PopupArgs&>(args);
    UIPopup::Of(GetObject()).GetTitleTxt()->SetText(detail.TitleKey, true);
    std::vector<UnitStat*> shown;
    std::ranges::copy_if(detail.Attributes, std::back_inserter(shown), IsStatShown);
    _uiStats.Show(shown);
    UIPopupView::OnPopupOpen(args);
}
