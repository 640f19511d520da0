/*
 * Passes setup and refresh on to the buttons in its slots, and hides them in two ways. The toggle
 * sets all of them to its own value, while Fold leaves out those that are always shown.
 */
#include "ui/hud/menus/UIGame_SubMenuGroup.h"

#include "engine/scene/SceneObject.h"
#include "ui/hud/menus/UIGame_SubMenu.h"
#include "ui/widgets/UIToggleController.h"

void UIGame_SubMenuGroup::Fields(FieldVisitor& fields) { fields("hideToggle", _hideToggle)("slots", _slots); }

void UIGame_SubMenuGroup::OnEnable() {
    if (!_hideToggle) return;
    _toggled = _hideToggle->GetToggle().OnValueChangedEvent.Add([this](bool isOn) {
        for (const Ref<UIGame_SubMenu>& menu : _slots) menu->GetObject().SetActive(isOn);
    });
}

void UIGame_SubMenuGroup::Setup(UserClient* user) {
    for (const Ref<UIGame_SubMenu>& menu : _slots) menu->Setup(user);
}

void UIGame_SubMenuGroup::UpdateUI() {
    for (const Ref<UIGame_SubMenu>& menu : _slots) menu->UpdateUI();
}

void UIGame_SubMenuGroup::Fold() {
    for (const Ref<UIGame_SubMenu>& menu : _slots) {
        // Each button flips its own state: if one is active and the next isn't, they swap.
        if (!menu->IsShownAlways()) menu->GetObject().SetActive(!menu->GetObject().IsActive());
    }
}
