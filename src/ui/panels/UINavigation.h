#pragma once

#include "engine/scene/Component.h"

#include <string>

class UIButtonController;

/// A button that stands for one of the main menus, by its name in the data. It does nothing by itself.
class UINavigation final : public Component {
public:
    UIButtonController* GetBtn() const { return _btn.Get(); }
    const std::string& GetMenu() const { return _menu; }

    void Fields(FieldVisitor& fields) override;

private:
    Ref<UIButtonController> _btn;
    std::string _menu;
};
