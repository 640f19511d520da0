#pragma once

#include "engine/scene/Component.h"

class UIButtonController;

/// A button that stands for one of the main menus, by its index. It does nothing by itself.
class UINavigation final : public Component {
public:
    UIButtonController* GetBtn() const { return _btn.Get(); }
    int GetMainMenuIndex() const { return _mainMenuIndex; }

    void Fields(FieldVisitor& fields) override;

private:
    Ref<UIButtonController> _btn;
    int32_t _mainMenuIndex = 0;
};
