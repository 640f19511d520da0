/*
 * Shows the chances of each grade at one level of a chest and lets the player page through the
 * levels. _targetLevel is the shared state: opening sets it to the chest's own step, the buttons
 * move it through Show, and UpdateUI draws from it.
 */
#include "ui/menus/chests/UIChestMenu_ChestDetail.h"

#include "framework/LocalizedTextKey.h"
#include "progression/items/ItemManager.h"
#include "records/values/StringUtils.h"

void UIChestDetail_PanelRate::Setup(std::string_view gradeKey, Color gradeColor, const std::string& rate) {
    _gradeTxt->SetText(gradeKey, true, gradeColor);
    _currentRateTxt->SetText(rate, false, gradeColor);
}

void UIChestMenu_ChestDetail::Fields(FieldVisitor& fields) {
    UIDetail::Fields(fields);
    fields("ratePoint", _ratePoint);
}

void UIChestMenu_ChestDetail::OnPopupOpen(const UIPopupArgs& args) {
    // The cast is to a reference, so arguments of another kind throw std::bad_cast.
    const Chest* chest = dynamic_cast<const UIDetail_PopupArgs<Chest>&>(args).Thing.Get();
    // Set before the base opens, so that whatever it draws already has the right level.
    if (chest) _targetLevel = chest->GetLevelSystem().GetStep();
    UIDetail::OnPopupOpen(args);
}

void UIChestMenu_ChestDetail::Listen(Subscriptions& on) {
    on += _prevBtn->GetButton().OnClickedEvent.Add([this] { Show(_targetLevel - 1); });
    on += _nextBtn->GetButton().OnClickedEvent.Add([this] { Show(_targetLevel + 1); });
}

void UIChestMenu_ChestDetail::Show(int32_t level) {
    // Keeps the step within the chest's range: with a highest step of 9, asking for 10 stays at 9,
    // and -1 becomes 0.
    _targetLevel = std::clamp(level, 0, GetThing().GetLevelSystem().GetMaxStep());
    UpdateUI();
}

void UIChestMenu_ChestDetail::UpdateUI() {
    // Steps count from 0 but levels are shown from 1: step 4 reads as level 5.
    _levelTxt->SetText(LocalizedTextKey::ChestLevel_Name, true, {{"Level", std::to_string(_targetLevel + 1)}});
    int32_t grade = 0;
    // The position among the children is the grade, so their order matters, and their number
    // decides how many grades are shown.
    for (UIChestDetail_PanelRate* rate : _spawnRateContainer->GetComponentsOfChildren<UIChestDetail_PanelRate>()) {
        rate->Setup(ItemManager::GetGradeKey(grade), ItemManager::GetGradeTextColor(grade),
                    StringUtils::ToPercentStringUntilDecimalPoint(GetThing().GetSummonRateAt(grade, _targetLevel), _ratePoint));
        ++grade;
    }
    _prevBtn->GetObject().SetActive(_targetLevel > 0);
    _nextBtn->GetObject().SetActive(_targetLevel < GetThing().GetLevelSystem().GetMaxStep());
}
