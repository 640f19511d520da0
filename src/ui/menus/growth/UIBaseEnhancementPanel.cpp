#include "ui/menus/growth/UIBaseEnhancementPanel.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/UnitManager.h"
#include "progression/growth/UnitManagerSettings.h"
#include "progression/items/Currency.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"
#include "ui/hud/currencies/UICurrencyStatus.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"

#include <algorithm>

void UIBaseEnhancementPanel::Preset::Fields(FieldVisitor& fields) {
    fields("tag", Tag)("showCurrencyStatus", ShowCurrencyStatus)("showLevelUpOptions", ShowLevelUpOptions)("currency", Currency);
    fields("scrollOffsetMin", ScrollOffsetMin)("scrollOffsetMax", ScrollOffsetMax);
}

void UIBaseEnhancementPanel::Fields(FieldVisitor& fields) {
    UIGrowthPanel::Fields(fields);
    fields("presets", _presets)("tagTabGroup", _tagTabGroup)("scroll", _scroll)("currencyStatus", _currencyStatus);
}

void UIBaseEnhancementPanel::OnEnable() {
    UIGrowthPanel::OnEnable();
    _tagChanged = _tagTabGroup->OnActivatedTabChangedEvent.Add([this] { HandleTagTabChanged(); });
}

void UIBaseEnhancementPanel::OnDisable() {
    UIGrowthPanel::OnDisable();
    _tagChanged.Reset();
}

const UIBaseEnhancementPanel::Preset& UIBaseEnhancementPanel::GetActivatedPreset() const {
    const UITab* tab = _tagTabGroup->GetActivatedTab();
    return _presets.at(tab ? size_t(tab->GetIndex()) : 0);
}

const LevelUpOptions* UIBaseEnhancementPanel::GetLevelUpOptions() const {
    const EnhancementSettings* settings = GetUnitManager().GetUnitSettings().GetEnhancements();
    return settings ? &settings->GetEnhancementLevelUpOptions() : nullptr;
}

// ---- buying

UIGrowthPanel::Price UIBaseEnhancementPanel::GetLevelUpPrice(const GrowthLine& line) const {
    const int32_t levels = std::min(GetActivatedLevelUpOption(), line.GetMaxLevel() - line.GetLevel());
    const ItemCost cost = dynamic_cast<const Enhancement&>(line).GetLevelUpCost(line.GetLevel(), levels);
    return {cost.Item ? GetUser()->GetInventory().GetInventoryItemById(cost.Item->GetId()) : nullptr, cost.Amount};
}

TryResult UIBaseEnhancementPanel::LevelUp(GrowthLine& line) {
    return GetUnitManager().LevelUpEnhancement(*GetUser(), GetEnhancements(), line.GetId(), GetActivatedLevelUpOption());
}

// ---- what it shows

void UIBaseEnhancementPanel::Setup(UserClient* user) {
    UIGrowthPanel::Setup(user);
    _tagTabGroup->Setup(user);
    if (!_tagTabGroup->GetActivatedTab()) _tagTabGroup->ActivateTab(0, false);

    const Preset& preset = GetActivatedPreset();
    // Without options the last choice stays.
    if (preset.ShowLevelUpOptions) ChooseLevelUpOption();
    const std::vector<Enhancement*> enhancements = GetEnhancements().GetEnhancementsByTag(preset.Tag);
    SetLines({enhancements.begin(), enhancements.end()});
    RectTransform::Of(_scroll->GetObject()).SetOffsets(preset.ScrollOffsetMin, preset.ScrollOffsetMax);
    if (_currencyStatus) ShowCurrency(preset);
}

void UIBaseEnhancementPanel::ShowCurrency(const Preset& preset) {
    _currencyStatus->GetObject().SetActive(preset.ShowCurrencyStatus);
    if (!preset.ShowCurrencyStatus || !preset.Currency) return;
    if (auto* currency = dynamic_cast<Currency*>(GetUser()->GetInventory().GetInventoryItemById(preset.Currency->GetId()))) _currencyStatus->Setup(currency);
}

void UIBaseEnhancementPanel::UpdateUI() {
    UIGrowthPanel::UpdateUI();
    _tagTabGroup->UpdateUI();
    if (_currencyStatus && GetActivatedPreset().ShowCurrencyStatus) _currencyStatus->UpdateUI();
}

void UIBaseEnhancementPanel::HandleTagTabChanged() {
    if (!GetUser()) return;
    ResetLevelUpOption();
    Setup(GetUser());
    UpdateUI();
}
