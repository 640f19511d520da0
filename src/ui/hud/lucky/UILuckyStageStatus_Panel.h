#pragma once

#include "ui/panels/UIPanel.h"

#include <vector>

class UILuckyStageStatus_PaneEquipSlots;

/// Shows what the player wears in a lucky run, one pane for each kind of things.
class UILuckyStageStatus_Panel final : public UIPanel {
public:
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<Ref<UILuckyStageStatus_PaneEquipSlots>> _slots;
};
