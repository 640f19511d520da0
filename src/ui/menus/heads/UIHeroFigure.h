#pragma once

#include "battle/graphics/SkeletalGraphic.h"
#include "ui/panels/UIPanel.h"

/// Beside the figure of a hero on any page: it is the player's own, as he is dressed now.
class UIHeroFigure final : public UIPanel {
public:
    void UpdateUI() override;

private:
    UIPart<SkeletalGraphic> _graphic{this, "."};
};
