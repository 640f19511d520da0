#pragma once

#include "progression/skills/ItemSkill.h"
#include "ui/menus/items/UIEquipmentPanel.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

/// The tree's own skills, as far as the player has them. Nothing can be done with them yet.
class UIDeathTreeMenu_SkillGradePanel final : public UIPanel {
public:
    void UpdateUI() override;

private:
    UIRows<UIEquipmentPanelItem> _items{this, "List/Content"};
    UIPart<SceneObject> _none{this, "None"};
};

/// One skill large.
class UIDeathTreeMenu_SkillDetail final : public UIDetail<ItemSkill> {
public:
    void UpdateUI() override;

private:
    UIPart<UIEquipmentPanelItem> _item{this, "Contents/Body/Item"};
    UIPart<UIButtonController> _equipBtn{this, "Contents/Body/Buttons/Equip"};
};
