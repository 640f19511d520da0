/*
 * Turns one flat list of abilities into table rows, each row giving one ability's name and its
 * value at every grade. OnPopupOpen copies the list out of the arguments, and UpdateUI cuts it
 * into runs, so the list must be sorted by ability and then by grade.
 */
#include "ui/menus/promo/UIPromoAbilityInfo.h"

#include "progression/items/ItemManager.h"
#include "progression/stats/UnitStatData.h"
#include "records/values/StringUtils.h"

void UIPromoAbilityInfo_PanelItem::Show(std::span<const DiceAbilityData> grades) {
    _nameTxt->SetText(grades.front().ability.GetAttributeData()->GetLocalizedName().strKey, true);
    const std::vector<UITextController*> rates = _rates->GetComponentsOfChildren<UITextController>();
    // Stops at the shorter side, so labels beyond the grades keep the text they had.
    for (size_t i = 0; i < std::min(rates.size(), grades.size()); ++i) {
        rates[i]->SetText(StringUtils::ToPercentStringUntilDecimalPoint(grades[i].ability.GetValueAt(1), 3), false, ItemManager::GetGradeTextColor(grades[i].grade));
    }
}

void UIPromoAbilityInfo::OnPopupOpen(const UIPopupArgs& args) {
    _diceAbilities = dynamic_cast<const UIPromoAbilityInfo_PopupArgs&>(args).DiceAbilities;
    UIPopupView::OnPopupOpen(args);
}

void UIPromoAbilityInfo::UpdateUI() {
    const size_t grades = size_t(ItemManager::GetInstance().GetMaxGrade()) + 1;
    std::vector<std::span<const DiceAbilityData>> kinds;
    // With a highest grade of 5 a run has 6 entries, so 12 entries give runs at 0 and 6. An
    // incomplete run at the end isn't shown.
    for (size_t i = 0; i + grades <= _diceAbilities.size(); i += grades) kinds.emplace_back(&_diceAbilities[i], grades);
    _rows.Show(kinds, [](UIPromoAbilityInfo_PanelItem& row, std::span<const DiceAbilityData> kind) { row.Show(kind); });
}
