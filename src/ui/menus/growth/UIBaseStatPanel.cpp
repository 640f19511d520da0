#include "ui/menus/growth/UIBaseStatPanel.h"

#include "engine/ui/LocalizedText.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "progression/growth/Stat.h"
#include "progression/growth/StatSystem.h"
#include "progression/growth/UnitManager.h"
#include "progression/growth/UnitManagerSettings.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"

void UIBaseStatPanel::Fields(FieldVisitor& fields) {
    UIGrowthPanel::Fields(fields);
    fields("statPointTxt", _statPointTxt)("statPointResetBtn", _statPointResetBtn);
}

void UIBaseStatPanel::OnEnable() {
    UIGrowthPanel::OnEnable();
    _whileEnabled += _statPointResetBtn->GetButton().OnClickedEvent.Add([this] { HandleStatPointResetBtnClicked(); });
    _whileEnabled += GetUnitManager().OnStatsResetEvent.Add([this] {
        if (!GetUser()) return;
        // No line tells of it, and each has another price now.
        Setup(GetUser());
        UpdateUI();
    });
    FollowPoints();
}

void UIBaseStatPanel::OnDisable() {
    UIGrowthPanel::OnDisable();
    _whileEnabled.Reset();
    _pointsChanged.Reset();
}

void UIBaseStatPanel::FollowPoints() {
    if (GetUser() && IsRunning()) _pointsChanged = GetStats().GetStatPoint().OnAmountChangedEvent.Add([this](ISpend&) { UpdateStatPointUI(); });
}

const LevelUpOptions* UIBaseStatPanel::GetLevelUpOptions() const {
    const StatSettings* settings = GetUnitManager().GetUnitSettings().GetStats();
    return settings ? &settings->GetStatLevelUpOptions() : nullptr;
}

// ---- training

UIGrowthPanel::Price UIBaseStatPanel::GetLevelUpPrice(const GrowthLine& line) const {
    return {&GetStats().GetStatPoint(), dynamic_cast<const Stat&>(line).GetLevelUpCost(GetActivatedLevelUpOption())};
}

TryResult UIBaseStatPanel::LevelUp(GrowthLine& line) { return GetUnitManager().LevelUpStat(GetStats(), line.GetId(), GetActivatedLevelUpOption()); }

bool UIBaseStatPanel::ResetStats() {
    const TryResult result = GetUnitManager().ResetStats(*GetUser(), GetStats());
    if (!result) GameUi::Get().ShowMessage(result.Text);
    return result.Success;
}

// ---- what it shows

void UIBaseStatPanel::Setup(UserClient* user) {
    UIGrowthPanel::Setup(user);
    FollowPoints();
    ChooseLevelUpOption();
    std::vector<GrowthLine*> lines;
    for (const auto& stat : GetStats().GetStatAll()) lines.push_back(stat.get());
    SetLines(lines);
}

void UIBaseStatPanel::UpdateUI() {
    UIGrowthPanel::UpdateUI();
    UpdateStatPointUI();
}

void UIBaseStatPanel::UpdateStatPointUI() {
    const StatPoint& points = GetStats().GetStatPoint();
    _statPointTxt->GetLocalize()->SetSuffix(": " + std::to_string(points.GetAmount()) + "/" + std::to_string(points.GetMaxAmount()));
    _statPointTxt->SetText(LocalizedTextKey::Stat_Point_Name, true);
    // Nobody pays for having nothing back.
    if (points.GetSpendAmount() > 0) _statPointResetBtn->Enable();
    else _statPointResetBtn->Disable();
}
