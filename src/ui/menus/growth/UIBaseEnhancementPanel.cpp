/*
 * Sells a unit's enhancements, sorted into tabs by tag. The active tab's index picks a preset, and
 * that decides which lines the base lists, whether level options and a currency are shown, and how
 * far the list reaches. Tabs and presets must therefore be in the same order. Prices and purchases
 * both use the level option that the base keeps.
 */
#include "ui/menus/growth/UIBaseEnhancementPanel.h"

#include "engine/ui/RectTransform.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/UnitManager.h"
#include "progression/growth/UnitManagerSettings.h"
#include "progression/items/Currency.h"
#include "progression/items/Inventory.h"
#include "state/UserClient.h"
#include "ui/hud/currencies/UICurrencyStatus.h"
#include "ui/panels/UITab.h"

#include <algorithm>

void UIBaseEnhancementPanel::Preset::Fields(FieldVisitor& fields) {
    fields("tag", Tag)("showCurrencyStatus", ShowCurrencyStatus)("showLevelUpOptions", ShowLevelUpOptions)("currency", Currency);
    fields("scrollOffsetMin", ScrollOffsetMin)("scrollOffsetMax", ScrollOffsetMax);
}

void UIBaseEnhancementPanel::Fields(FieldVisitor& fields) {
    UIGrowthPanel::Fields(fields);
    fields("presets", _presets)("currencyStatus", _currencyStatus);
}

void UIBaseEnhancementPanel::Listen(Subscriptions& on) {
    UIGrowthPanel::Listen(on);
    on += _tagTabGroup->OnActivatedTabChangedEvent.Add([this] {
        // Reset first, so that the redraw reads the first option and prices the new tab's rows by
        // it.
        ResetLevelUpOption();
        UpdateUI();
    });
}

// Throws when the active tab has no preset.
const UIBaseEnhancementPanel::Preset& UIBaseEnhancementPanel::GetActivatedPreset() const { return _presets.at(_tagTabGroup->GetActivatedIndex()); }

const UITab* UIBaseEnhancementPanel::FindTab(const std::function<bool(const GrowthLine&)>& isMeant) const {
    // Preset i stands for tab i. The first tab with a match wins, and the pointer returned belongs
    // to the tab group.
    for (size_t i = 0; i < _presets.size(); ++i) {
        const std::vector<Enhancement*> enhancements = GetEnhancements().GetEnhancementsByTag(_presets[i].Tag);
        if (std::ranges::any_of(enhancements, [&](const Enhancement* each) { return isMeant(*each); })) return &_tagTabGroup->GetTab(i);
    }
    return nullptr;
}

const LevelUpOptions* UIBaseEnhancementPanel::GetLevelUpOptions() const {
    const EnhancementSettings* settings = GetUnitManager().GetUnitSettings().GetEnhancements();
    return settings ? &settings->GetEnhancementLevelUpOptions() : nullptr;
}

std::vector<GrowthLine*> UIBaseEnhancementPanel::GetLines() const {
    const std::vector<Enhancement*> enhancements = GetEnhancements().GetEnhancementsByTag(GetActivatedPreset().Tag);
    // Copied into a new vector because one of Enhancement pointers doesn't convert to one of
    // GrowthLine pointers, though each pointer does.
    return {enhancements.begin(), enhancements.end()};
}

UIGrowthPanel::Price UIBaseEnhancementPanel::GetLevelUpPrice(const GrowthLine& line) const {
    // Only the levels left are priced: with option 10 at level 95 of 100 that is 5, and at the
    // highest level 0.
    const int32_t levels = std::min(GetActivatedLevelUpOption(), line.GetMaxLevel() - line.GetLevel());
    // The cast throws for any other kind of line; those from GetLines are all enhancements.
    const ItemCost cost = dynamic_cast<const Enhancement&>(line).GetLevelUpCost(line.GetLevel(), levels);
    return {GetUser()->GetInventory().FindMeansOf(cost), cost.Amount};
}

TryResult UIBaseEnhancementPanel::LevelUp(GrowthLine& line) {
    return GetUnitManager().LevelUpEnhancement(*GetUser(), GetEnhancements(), line.GetId(), GetActivatedLevelUpOption());
}

void UIBaseEnhancementPanel::Setup(UserClient* user) {
    // Chosen before the base takes the user, so that a redraw from there already uses the first
    // preset.
    _tagTabGroup->ActivateTab(0);
    UIGrowthPanel::Setup(user);
}

void UIBaseEnhancementPanel::UpdateUI() {
    _tagTabGroup->Setup(GetUser());
    _tagTabGroup->UpdateUI();
    UIGrowthPanel::UpdateUI();
    const Preset& preset = GetActivatedPreset();
    // All tabs share one list, so its edges are set again with each redraw.
    RectTransform::Of(_scroll->GetObject()).SetOffsets(preset.ScrollOffsetMin, preset.ScrollOffsetMax);
    // The reference is optional; without it no currency is shown here, whatever the preset says.
    if (_currencyStatus) ShowCurrency(preset);
}

void UIBaseEnhancementPanel::ShowCurrency(const Preset& preset) {
    _currencyStatus->GetObject().SetActive(preset.ShowCurrencyStatus);
    if (!preset.ShowCurrencyStatus || !preset.Currency) return;
    // If the inventory's item is missing or no Currency, the cast gives null and the status keeps
    // what it was last set up with.
    if (auto* currency = dynamic_cast<Currency*>(GetUser()->GetInventory().GetInventoryItemById(preset.Currency->GetId()))) _currencyStatus->Setup(currency);
    _currencyStatus->UpdateUI();
}
