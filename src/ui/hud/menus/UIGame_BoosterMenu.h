#pragma once

#include "engine/core/Event.h"
#include "ui/hud/menus/UIGame_SubMenu.h"

/// The button of the boosters, with a mark for each: the k-th is shown while the k-th booster runs.
class UIGame_BoosterMenu final : public UIGame_SubMenu {
public:
    void Setup(UserClient* user) override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void Follow();
    void ShowMarks() const;

    Ref<SceneObject> _activatedBoosters;
    Subscriptions _whileEnabled;
};
