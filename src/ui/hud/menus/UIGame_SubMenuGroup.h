#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <vector>

class UIGame_SubMenu;
class UIToggleController;
class UserClient;

/// The column of buttons at the side of the battle.
class UIGame_SubMenuGroup final : public Component {
public:
    void Setup(UserClient* user);
    void UpdateUI();
    /// What may go is hidden, or comes back.
    void Fold();
    const std::vector<Ref<UIGame_SubMenu>>& GetMenuAll() const { return _slots; }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _toggled.Reset(); }

private:
    /// May be missing. It hides all of them, also those that are shown always.
    Ref<UIToggleController> _hideToggle;
    std::vector<Ref<UIGame_SubMenu>> _slots;
    Subscription _toggled;
};
