/*
 * Keeps one of several quick bars active at a time and lends the whole group to menus. A change of
 * tab ends in HandleTabChanged, which takes the tab's index as the type of the bar and redraws;
 * ActivateEquipmentsGroup goes the same way by activating a tab, so it needs the subscription made
 * in OnEnable. Borrowing moves the group below another parent and remembers the bar shown, and
 * ResetEquipmentsGroupParent undoes both.
 */
#include "ui/hud/equipments/UIGame_EquipmentsGroup.h"

#include "engine/core/EnumNames.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/equipments/UIGame_Equipments.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/texts/UITextController.h"

void UIGame_EquipmentsGroup::Fields(FieldVisitor& fields) {
    fields("container", _container)("presetSelectionTabGroup", _presetSelectionTabGroup)("activeEquipmentsNameTxt", _activeEquipmentsNameTxt);
}

void UIGame_EquipmentsGroup::OnCreate() {
    // The order in which the bars are found is their index, and EEquipmentsType is used as that
    // index: the third bar found is the one shown for FruitBranch, whose value is 2.
    for (UIGame_Equipments* bar : _container->GetComponentsOfChildren<UIGame_Equipments>()) _equipments.push_back(bar);
    _home = GetObject().GetParent();
}

void UIGame_EquipmentsGroup::OnEnable() {
    _tabChanged = _presetSelectionTabGroup->OnActivatedTabChangedEvent.Add([this] { HandleTabChanged(); });
}

void UIGame_EquipmentsGroup::HandleTabChanged() {
    const UITab* tab = _presetSelectionTabGroup->GetActivatedTab();
    if (!tab) return;
    _activeEquipmentsType = EEquipmentsType(tab->GetIndex());
    UpdateUI();
}

void UIGame_EquipmentsGroup::UpdateUI() {
    for (size_t i = 0; i < _equipments.size(); ++i) {
        const bool isShown = i == size_t(_activeEquipmentsType);
        _equipments[i]->GetObject().SetActive(isShown);
        if (isShown) _equipments[i]->UpdateUI();
    }
    _activeEquipmentsNameTxt->SetText(GetActivePresetLocalizedKey(), true);
}

std::string UIGame_EquipmentsGroup::GetActivePresetLocalizedKey() const { return "Preset_" + std::string(EnumName(_activeEquipmentsType)); }

UIGame_Equipments& UIGame_EquipmentsGroup::ActivateEquipmentsGroup(EEquipmentsType type) {
    _presetSelectionTabGroup->ActivateTab(int(type));
    return GetEquipments(type);
}

bool UIGame_EquipmentsGroup::IsAtHome() const { return _home == GetObject().GetParent(); }

void UIGame_EquipmentsGroup::MoveTo(SceneObject& parent) {
    GetObject().SetParent(&parent, EPose::Reset);
    RectTransform::Of(GetObject()).SetAnchoredPosition({});
}

UIGame_Equipments& UIGame_EquipmentsGroup::ActivateEquipmentsGroupTemporarily(EEquipmentsType type, SceneObject& parent) {
    // A menu that is opened again while it is open borrows them twice.
    if (IsAtHome()) _typeAtHome = _activeEquipmentsType;
    MoveTo(parent);
    return ActivateEquipmentsGroup(type);
}

void UIGame_EquipmentsGroup::ResetEquipmentsGroupParent() {
    // At home there is nothing to give back, and _typeAtHome may be older than the bar shown now.
    if (IsAtHome()) return;
    MoveTo(*_home);
    ActivateEquipmentsGroup(_typeAtHome);
}
