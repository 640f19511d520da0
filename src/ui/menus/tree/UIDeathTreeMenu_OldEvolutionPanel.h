#pragma once

#include "ui/bars/UISlicedBar.h"
#include "ui/hud/equipments/UIGame_Equipments.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

/// The tree at a glance: its shape with the fruits in their places, how far it has grown, and in which world it stands.
class UIDeathTreeMenu_OldEvolutionPanel final : public UIPanel {
public:
    void UpdateUI() override;
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void UpdateExpUI();

    UIPart<Image> _tierIconImg{this, "Tier/Icon"};
    UIPart<UITextController> _tierTxt{this, "Tier/Text"};
    UIPart<UIButtonController> _promoAbilityBtn{this, "Tier/Dice"};
    UIPart<UITextController> _levelTxt{this, "Growth/Level"};
    UIPart<UISlicedBar> _levelBar{this, "Growth/Exp"};
    UIPart<UITextController> _nextEvolutionLevelTxt{this, "Next/Text"};
    UIPart<UIButtonController> _evolutionBtn{this, "Next/Evolve"};
    UIPart<UINotification> _uiNotification{this, "Next/Evolve/RedDot"};
    UIPart<UIButtonController> _worldBtn{this, "World"};
    UIPart<UIGame_Equipments> _fruits{this, "Tree/View/Stage/Places"};
    EntitySpawn _promoAbilityPopupSpawn;
};
