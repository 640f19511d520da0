#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Label.h"

/// Lets the label beside it say whether the game is connected to its server.
class LineState final : public Component {
public:
    using Needs = Label;

    void OnEnable() override;
    void OnDisable() override;

private:
    void Refresh();

    Subscription _onWelcome;
    Subscription _onDisconnected;
};
