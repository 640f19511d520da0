#pragma once

#include "ui/widgets/UIToggleController.h"

class UIActivator;

/// Lets the game play by itself, and shows that it does.
class UIAutoToggleController final : public UIToggleController {
public:
    void UpdateUI() override;
    void Fields(FieldVisitor& fields) override;

private:
    Ref<UIActivator> _activator;
};
