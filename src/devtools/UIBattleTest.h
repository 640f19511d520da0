#pragma once

#include "engine/ui/Toggle.h"
#include "ui/panels/UIWidgets.h"

class ItemSkill;

/// Lets the hero strike at the scarecrow, and try each of his skills on it.
class UIBattleTest final : public UIView {
public:
    void UpdateUI() override;
    void OnUpdate() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    /// Around the end of the list, too.
    void Choose(int32_t skillIndex);
    ItemSkill* GetHeroSkill() const;
    void Cast() const;

    int32_t _skillIndex = 0;

    UIPart<UIButtonController> _attackBtn{this, "Attack"};
    UIPart<Toggle> _autoAttackToggle{this, "AutoAttack/Toggle"};
    UIPart<UIButtonController> _leftBtn{this, "Left"};
    UIPart<UIButtonController> _rightBtn{this, "Right"};
    UIPart<UIButtonController> _castBtn{this, "Cast"};
    UIPart<Toggle> _autoSkillBtn{this, "AutoSkill/Toggle"};
    UIPart<UIButtonController> _skillLevelUpBtn{this, "LevelUp"};
    UIPart<UIButtonController> _skillAwakeningUpBtn{this, "AwakeningUp"};
    UIPart<Image> _skillIconImg{this, "Icon"};
    UIPart<UITextController> _skillNameTxt{this, "Name"};
    UIPart<UITextController> _skillLevelTxt{this, "Level"};
    UIPart<UITextController> _skillAwakeningTxt{this, "Awakening"};
};
