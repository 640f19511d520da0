#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class UIButtonController;

/// Lets the player choose which quick bar is shown. A tap beside it closes it.
class UIGame_PresetSelection final : public Component {
public:
    void Show();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _clicked.Reset(); }

private:
    Ref<UIButtonController> _overlayBtn;
    Subscription _clicked;
};
