#pragma once

#include "engine/core/Event.h"
#include "ui/panels/UIPanel.h"

class StageSettings;
class UIToggleController;

/// What the player can choose during a lucky run: not to see what luck has brought, or only for a moment.
class UILuckyStage_Panel final : public UIPanel {
public:
    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    Ref<UIToggleController> _skipToggle;
    Ref<UIToggleController> _autoCloseToggle;
    Subscriptions _whileEnabled;
};
