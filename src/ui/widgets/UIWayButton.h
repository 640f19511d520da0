#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Button.h"

#include <string>

/// Makes the button beside it lead to where something is done: a home menu, and a tab anywhere in it, by their names in
/// the data.
class UIWayButton final : public Component {
public:
    using Needs = Button;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _clicked.Reset(); }

private:
    std::string _menu;
    std::string _tab;
    Subscription _clicked;
};
