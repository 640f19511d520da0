#pragma once

#include "battle/graphics/SkeletalGraphic.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

/// The hero at the head of a page (`ui/menus/hero_head`): as he is dressed now, with what he wears, who follows him, and
/// how strong all that makes him. He tries out whatever he is given.
class UIHeroHead final : public UIPanel {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void ListenToWorn(Subscriptions& on);
    void ShowWorn();
    void ShowPets();
    void TryOut();

    UIPart<SkeletalGraphic> _graphic{this, "View/Stage/Figure"};
    UIPart<UITextController> _powerTxt{this, "Power/Value"};
    // One child for each slot.
    UIPart<SceneObject> _worn{this, "View/Stage/Worn"};
    UIPart<SceneObject> _pets{this, "View/Stage/Pets"};
};
