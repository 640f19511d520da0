#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/LocalizedText.h"

/// Lets the label beside it say whether the game is connected to its server.
class LineState final : public Component {
public:
    using Needs = LocalizedText;

    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    void Refresh();

    Subscriptions _whileEnabled;
};
