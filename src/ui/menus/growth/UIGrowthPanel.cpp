#include "ui/menus/growth/UIGrowthPanel.h"

#include "engine/assets/Prefab.h"
#include "progression/growth/GrowthLine.h"
#include "progression/growth/LevelUpOptions.h"
#include "ui/menus/growth/UIGrowthPanelItem.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"

void UIGrowthPanel::Fields(FieldVisitor& fields) { fields("itemPf", _itemPf)("itemContainer", _itemContainer)("optionTabGroup", _optionTabGroup); }

void UIGrowthPanel::OnCreate() {
    UIPanel::OnCreate();
    for (UIGrowthPanelItem* item : _itemContainer->GetComponentsOfChildren<UIGrowthPanelItem>()) {
        item->Initialize(*this);
        _items.push_back(item);
    }
}

void UIGrowthPanel::OnEnable() {
    UIPanel::OnEnable();
    if (_optionTabGroup) _optionChanged = _optionTabGroup->OnActivatedTabChangedEvent.Add([this] { HandleOptionTabChanged(); });
}

// ---- rows

void UIGrowthPanel::SetLines(const std::vector<GrowthLine*>& lines) {
    while (_items.size() < lines.size()) {
        UIGrowthPanelItem* item = Instantiate(*_itemPf, _itemContainer.Get()).GetComponent<UIGrowthPanelItem>();
        item->Initialize(*this);
        _items.push_back(item);
    }
    for (size_t i = 0; i < _items.size(); ++i) _items[i]->Setup(i < lines.size() ? lines[i] : nullptr);
}

UIGrowthPanelItem* UIGrowthPanel::FindItem(const std::function<bool(const UIGrowthPanelItem&)>& predicate) const {
    for (const Ref<UIGrowthPanelItem>& item : _items) {
        if (predicate(*item)) return item.Get();
    }
    return nullptr;
}

UIGrowthPanelItem* UIGrowthPanel::FindItem(uint32_t id) const {
    return FindItem([id](const UIGrowthPanelItem& item) { return item.GetLine() && item.GetLine()->GetId() == id; });
}

// ---- how many levels a press buys

void UIGrowthPanel::ChooseLevelUpOption() {
    const LevelUpOptions* options = GetLevelUpOptions();
    if (_optionTabGroup && !_optionTabGroup->GetActivatedTab()) ResetLevelUpOption();
    const size_t index = _optionTabGroup ? size_t(_optionTabGroup->GetActivatedTab()->GetIndex()) : 0;
    _activatedLevelUpOption = options && index < options->options.size() ? options->options[index].level : 1;
}

void UIGrowthPanel::ResetLevelUpOption() {
    if (_optionTabGroup) _optionTabGroup->ActivateTab(0, false);
}

void UIGrowthPanel::HandleOptionTabChanged() {
    if (!GetUser()) return;
    ChooseLevelUpOption();
    for (const Ref<UIGrowthPanelItem>& item : _items) {
        item->SetupLevelUpBtn();
        item->UpdateUI();
    }
}

void UIGrowthPanel::UpdateUI() {
    UIPanel::UpdateUI();
    if (_optionTabGroup) {
        _optionTabGroup->GetObject().SetActive(IsShowingLevelUpOptions());
        const LevelUpOptions* options = GetLevelUpOptions();
        const size_t count = options ? options->options.size() : 0;
        for (size_t i = 0; i < _optionTabGroup->GetTabs().size(); ++i) {
            UITab& tab = _optionTabGroup->GetTab(i);
            tab.GetObject().SetActive(i < count);
            if (i < count) tab.SetName("X " + std::to_string(options->options[i].level), false);
        }
    }
    for (const Ref<UIGrowthPanelItem>& item : _items) item->UpdateUI();
}
